namespace Hufu.LocalServer.Social;

/// <summary>Ids of a player's friends and blocked players, and of pending friend requests.</summary>
internal sealed class Acquaintances : RulerPart
{
    public HashSet<uint> Friends { get; } = [];

    public HashSet<uint> BlackList { get; } = [];

    /// <summary>Ids of the players whose friend requests this player hasn't answered yet.</summary>
    public HashSet<uint> Requests { get; } = [];
}
