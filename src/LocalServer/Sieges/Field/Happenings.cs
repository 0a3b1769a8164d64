using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Changes in a siege that haven't been sent to the players yet.</summary>
internal sealed class Happenings
{
    public HashSet<int> Blocks { get; } = [];

    public HashSet<int> Works { get; } = [];

    public HashSet<uint> Reborn { get; } = [];

    public List<(int Tower, WorldWarSceneBuildingEffect Arrow)> Shots { get; } = [];

    /// <summary>
    /// Marches, attacks and all other changes for which this class has no property of its own. They are stored in the message format that the clients
    /// receive.
    /// </summary>
    public WorldWarStatusAck Events { get; } = new();
}
