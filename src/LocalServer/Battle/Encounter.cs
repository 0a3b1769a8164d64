using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>One battle that waits for a ruler, or that he is fighting on his own machine.</summary>
internal sealed class Encounter
{
    public ulong Id { get; init; }

    public BattleSource Source { get; init; }

    /// <summary>What it is about, as its source numbers things: the quest, the monster, the round.</summary>
    public ulong Subject { get; init; }

    /// <summary>The row of the enemy teams, which also names the award and the provisions.</summary>
    public uint TeamId { get; init; }

    /// <summary>With what earlier tries have cost them.</summary>
    public List<BattleEnemy> Enemies { get; } = [];

    /// <summary>The heroes who have gone into it and earn its experience; none while it only waits.</summary>
    public List<ulong> Heroes { get; } = [];

    public bool IsRunning => Heroes.Count > 0;

    /// <summary>What was paid for the victory.</summary>
    public Award? Paid { get; set; }
}
