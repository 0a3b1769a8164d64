using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>What has happened on a field since those who watch it were last told.</summary>
internal sealed class Happenings
{
    public HashSet<int> Blocks { get; } = [];

    public HashSet<int> Works { get; } = [];

    public HashSet<uint> Reborn { get; } = [];

    public List<(int Tower, WorldWarSceneBuildingEffect Arrow)> Shots { get; } = [];

    /// <summary>What is told as it stands: marches, streaks, signs, and the fights of all forces that players lead.</summary>
    public WorldWarStatusAck Events { get; } = new();
}
