using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>Archers or crossbowmen. They stop within shooting range, and each fighter targets a random enemy.</summary>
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
