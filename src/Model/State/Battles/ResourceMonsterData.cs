using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>A monster that guards resources near the player's camp.</summary>
public sealed class ResourceMonsterData(ResourcesSoldier soldier)
{
    private Elapsed battle = Elapsed.FromNow();

    /// <summary>The way from the camp, as the list page measured it last.</summary>
    public float Distance { get; set; }

    /// <summary>What the server tells of it: its id, level, place, battle and until when it stays.</summary>
    public ResourcesSoldier ResourceSoldier { get; set; } = soldier;

    /// <summary>The heroes of its battle; null until they have been told.</summary>
    public BattleAck? ResourceBattleData { get; set; }

    /// <summary>The player's teams that stand before it, the first to come first.</summary>
    public List<int> ReachTeam { get; } = [];

    /// <summary>Whole seconds since the state of its battle changed.</summary>
    public int BattleTime => battle.Seconds;

    /// <summary>Its kind and level.</summary>
    public string Title => $"{Core.Util.GetResourceEnemyType((int)ResourceSoldier.Enemytype)} {Core.Wording.Level((int)ResourceSoldier.Enemylevel)}";

    public void RestartBattleTime() => battle = Elapsed.FromNow();
}
