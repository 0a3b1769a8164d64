using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Joining and leaving a guild, and news from the player's guild.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised with the ids of the player who has joined a guild and of the guild.</summary>
    public Notice<uint, ulong> OnGuildAddAction { get; } = new();

    /// <summary>Raised with the id of a player who has left the guild, and whether they were expelled.</summary>
    public Notice<uint, bool> OnGuildQuitAction { get; } = new();

    /// <summary>Raised with a new entry of the guild's history.</summary>
    public Notice<GuildHistoryInfo> OnGuildHistoryAction { get; } = new();

    public LegionGuildData LGData { get; }

    /// <summary>Whether the player's guild has already been requested.</summary>
    public bool ReqGuildInfo { get; set; }

    public bool IsHaveGuildInviteAuthority { get; set; }

    /// <summary>Returns whether this is the player's guild. Always false for 0, which means that there is no guild.</summary>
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
