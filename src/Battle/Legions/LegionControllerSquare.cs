using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// A legion of infantry, shield bearers or elephants. Each fighter targets the nearest enemy that has room for another attacker. The fighters closest
/// to the enemy legion choose first.
/// </summary>
internal sealed class LegionControllerSquare(Fight fight, LegionCamp camp, int id, LocalHeroData hero, bool isSummoned)
    : LegionControllerBase(fight, camp, id, hero, isSummoned)
{
    private readonly Ranking<SoldierControllerBase> order = new(36);

    private protected override float SpreadRadius => 2 * Width;

    private protected override void SpreadFormation(LegionControllerBase enemy)
    {
        ResetRandomOffset();
        SendToSlots();
        Rank(order, Soldiers, enemy.Position);
        for (var i = 0; i < order.Count; i++)
        {
            order[i].Engage(NearestFree(order[i], enemy.Soldiers) ?? Fight.Random.Pick(enemy.Soldiers));
            order[i].ResetStartTime();
        }
    }

    private static SoldierControllerBase? NearestFree(SoldierControllerBase fighter, List<SoldierControllerBase> enemies)
    {
        SoldierControllerBase? nearest = null;
        var least = float.MaxValue;
        foreach (var enemy in enemies)
        {
            if (!enemy.IsBeset && fighter.Position.SqrTo(enemy.Position) is var distance && distance < least)
            {
                nearest = enemy;
                least = distance;
            }
        }

        return nearest;
    }
}
