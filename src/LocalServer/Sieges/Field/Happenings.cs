using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>What has happened in a siege since the last update. The next update sends it to the players who watch the siege.</summary>
internal sealed class Happenings
{
    public HashSet<int> Blocks { get; } = [];

    public HashSet<int> Works { get; } = [];

    public HashSet<uint> Reborn { get; } = [];

    public List<(int Tower, WorldWarSceneBuildingEffect Arrow)> Shots { get; } = [];

    /// <summary>
    /// Events in the format in which the clients receive them: marches, kill streaks, attacks by troops that players lead, and calls by which players
    /// ask their allies to come to a block (a hexagon of the map).
    /// </summary>
    public WorldWarStatusAck Events { get; } = new();
}
