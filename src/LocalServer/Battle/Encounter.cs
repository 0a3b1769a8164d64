using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>A battle that a player can fight, is fighting or has just fought. The client runs the fight itself.</summary>
internal sealed class Encounter
{
    public ulong Id { get; init; }

    public BattleSource Source { get; init; }

    /// <summary>
    /// Id of the quest, adventure, gauntlet round, monster or other object that the battle belongs to. <see cref="Source"/> says which kind of object
    /// it is.
    /// </summary>
    public ulong Subject { get; init; }

    /// <summary>Id of the enemy team. The team's row in the design table also defines the award and the cost in provisions.</summary>
    public uint TeamId { get; init; }

    /// <summary>The enemies, with the soldiers that are left after the player's earlier attempts.</summary>
    public List<BattleEnemy> Enemies { get; } = [];

    /// <summary>Heroes who fight the battle and earn its experience. Empty until the battle starts.</summary>
    public List<ulong> Heroes { get; } = [];

    public bool IsRunning => Heroes.Count > 0;

    /// <summary>Award that was given for the victory; null before it.</summary>
    public Award? Paid { get; set; }
}
