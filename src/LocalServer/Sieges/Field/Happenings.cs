using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Collects what happens in a siege until the next update for the players who watch it.</summary>
internal sealed class Happenings
{
    public HashSet<int> Blocks { get; } = [];

    public HashSet<int> Works { get; } = [];

    public HashSet<uint> Reborn { get; } = [];

    public List<(int Tower, WorldWarSceneBuildingEffect Arrow)> Shots { get; } = [];

    /// <summary>
    /// Events in the format in which the clients receive them: marches, kill streaks, blocks that players have marked for their side, and attacks by
    /// troops that players lead.
    /// </summary>
    public WorldWarStatusAck Events { get; } = new();
}
