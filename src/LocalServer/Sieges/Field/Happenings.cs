using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Everything that has happened on a field since the watchers got their last status.</summary>
internal sealed class Happenings
{
    public HashSet<int> Blocks { get; } = [];

    public HashSet<int> Works { get; } = [];

    public HashSet<uint> Reborn { get; } = [];

    public List<(int Tower, WorldWarSceneBuildingEffect Arrow)> Shots { get; } = [];

    /// <summary>
    /// Events that are stored in the format of the message to the clients: marches, kill streaks, signs, and the fights of all troops that players
    /// lead.
    /// </summary>
    public WorldWarStatusAck Events { get; } = new();
}
