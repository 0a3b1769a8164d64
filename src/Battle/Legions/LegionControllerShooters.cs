using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>Archers or crossbowmen: they halt where their shots reach, and each picks any man of the enemy.</summary>
internal sealed class LegionControllerShooters(Fight fight, LegionCamp camp, int id, LocalHeroData hero, bool isSummoned)
    : LegionControllerBase(fight, camp, id, hero, isSummoned)
{
    private protected override void SpreadFormation(LegionControllerBase enemy)
    {
        foreach (var fighter in Soldiers)
        {
            fighter.Target = Fight.Random.Pick(enemy.Soldiers);
            fighter.ResetStartTime();
        }
    }
}
