using NetMsg;

namespace Hufu.Game.State;

/// <summary>The player as a member of the guild.</summary>
public sealed class LGuildMemberInfo
{
    /// <summary>What the player can still spend.</summary>
    public uint remainContribution { get; private set; }

    /// <summary>The player's post.</summary>
    public uint guildTitle { get; private set; }

    /// <summary>Salaries that wait to be taken.</summary>
    public int SalaryDayCnt { get; private set; }

    /// <summary>How often the player may still give of each kind today.</summary>
    public List<GuildMemberContributeInfo> mGuildMemberConInfo { get; } = [];

    /// <summary>A gift raises the player's merit and uses up one of today's.</summary>
    public void NoteGift(SCGuildContributeAck gift, int merit)
    {
        remainContribution += (uint)merit;
        mGuildMemberConInfo.RemoveAll(entry => entry.Type == gift.Type);
        mGuildMemberConInfo.Add(new GuildMemberContributeInfo { Type = gift.Type, RemainTimes = gift.RemainTimes });
    }

    public void Take(GuildMemberInfo? info)
    {
        mGuildMemberConInfo.Clear();
        if (info == null)
            return;
        remainContribution = info.RemainContribution;
        guildTitle = info.GuildTitle;
        SalaryDayCnt = (int)info.SalaryDayCnt;
        mGuildMemberConInfo.AddRange(info.ContributeInfo?.ContributeList ?? []);
    }
}
