using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>A monster that guards resources near the player's camp.</summary>
public sealed class ResourceMonsterData(ResourcesSoldier soldier)
{
    private Elapsed battle = Elapsed.FromNow();

    /// <summary>Distance from the camp. The page with the list of monsters calculates it.</summary>
    public float Distance { get; set; }

    /// <summary>
    /// What the server has sent about the monster, such as its level, its place on the road, the id of the battle against it, and the time when it
    /// leaves.
    /// </summary>
    public ResourcesSoldier ResourceSoldier { get; set; } = soldier;

    /// <summary>The enemies in the battle against the monster. Null until the server has sent them.</summary>
    public BattleAck? ResourceBattleData { get; set; }

    /// <summary>The player's teams that have reached the monster, in the order of their arrival.</summary>
    public List<int> ReachTeam { get; } = [];

    /// <summary>Seconds since the current battle with the monster started.</summary>
    public int BattleTime => battle.Seconds;

    /// <summary>The monster's type and level.</summary>
    public string Title => $"{Core.Util.GetResourceEnemyType((int)ResourceSoldier.Enemytype)} {Core.Wording.Level((int)ResourceSoldier.Enemylevel)}";

    public void RestartBattleTime() => battle = Elapsed.FromNow();
}
