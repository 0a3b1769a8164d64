using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Messages about joining and leaving guilds, and about the player's own guild.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised when the player has joined a guild. Handlers receive the ids of the player and the guild.</summary>
    public Notice<uint, ulong> OnGuildAddAction { get; } = new();

    /// <summary>Raised when a player has left the guild. Handlers receive the player's id, and true if they were expelled.</summary>
    public Notice<uint, bool> OnGuildQuitAction { get; } = new();

    /// <summary>Raised when the guild's history has a new entry. Handlers receive the entry.</summary>
    public Notice<GuildHistoryInfo> OnGuildHistoryAction { get; } = new();

    public LegionGuildData LGData { get; }

    /// <summary>Whether the client has already requested the data of the player's guild from the server.</summary>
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
