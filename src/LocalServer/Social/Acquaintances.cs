namespace Hufu.LocalServer.Social;

/// <summary>Ids of a ruler's friends and blocked rulers, and of pending friend requests.</summary>
internal sealed class Acquaintances : RulerPart
{
    public HashSet<uint> Friends { get; } = [];

    public HashSet<uint> BlackList { get; } = [];

    /// <summary>Ids of the rulers whose friend requests this ruler hasn't answered yet.</summary>
    public HashSet<uint> Requests { get; } = [];
}
