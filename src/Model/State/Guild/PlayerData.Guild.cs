using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's guild: joining it, leaving it and what happens there.</content>
public sealed partial class PlayerData
{
    /// <summary>Tells who has joined which guild.</summary>
    public Notice<uint, ulong> OnGuildAddAction { get; } = new();

    /// <summary>Tells who has left the player's guild, and whether he was made to.</summary>
    public Notice<uint, bool> OnGuildQuitAction { get; } = new();

    /// <summary>Tells something that has just happened in the guild.</summary>
    public Notice<GuildHistoryInfo> OnGuildHistoryAction { get; } = new();

    public LegionGuildData LGData { get; }

    /// <summary>False for the first question about the player's guild.</summary>
    public bool ReqGuildInfo { get; set; }

    public bool IsHaveGuildInviteAuthority { get; set; }

    /// <summary>False also for whoever has no guild, as nobody's things have none either.</summary>
    public bool IsOwnGuild(ulong guild) => guild != 0 && guild == GuildId;

    private void OnGuildJoined(NetMessage message)
    {
        if (Util.BodyOf<SCGuildAddGuildNtf>(message) is not { } joined)
            return;
        GuildId = joined.GuildId;
        OnGuildAddAction.Raise(joined.MemberInfo?.Info?.UserId ?? 0, joined.GuildId);
        LGData.ReAddTechBuffsData();
    }

    private void OnGuildLeft(NetMessage message)
    {
        if (Util.BodyOf<SCGuildQuitGuildNtf>(message) is not { } left)
            return;
        if (left.UserId == PlayerId)
        {
            GuildId = 0;
            LGData.RemoveTechBuff();
            LGData.LegionGuildInfo.announce = "";
            LGData.LegionGuildInfo.declare = "";
        }

        OnGuildQuitAction.Raise(left.UserId, left.IsKick);
    }

    private void OnGuildHistoryNotify(NetMessage message)
    {
        if (Util.BodyOf<SCGuildHistoryUpdateNtf>(message)?.HistoryInfo is { } entry)
            OnGuildHistoryAction.Raise(entry);
    }
}
