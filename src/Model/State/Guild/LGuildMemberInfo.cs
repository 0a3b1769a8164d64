using NetMsg;

namespace Hufu.Game.State;

/// <summary>The player's data as a member of their guild.</summary>
public sealed class LGuildMemberInfo
{
    /// <summary>The contribution points that the player can still spend.</summary>
    public uint remainContribution { get; private set; }

    /// <summary>The player's post, see <see cref="GuildPosts"/>.</summary>
    public uint guildTitle { get; private set; }

    /// <summary>Number of salaries that the player can claim.</summary>
    public int SalaryDayCnt { get; private set; }

    /// <summary>How many more times the player can donate today, by type of donation.</summary>
    public List<GuildMemberContributeInfo> mGuildMemberConInfo { get; } = [];

    /// <summary>
    /// Updates the data after the player has donated: adds contribution points and stores how many more times the player can donate today.
    /// </summary>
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
