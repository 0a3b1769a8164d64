using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// A legion of cavalry in the shape of a wedge. Riders near the front accelerate faster than those at the back. When the legion begins an attack,
/// each rider gets a target in the nearer half of the enemy legion. If the enemies are cavalry too, the target can be anywhere in the enemy legion.
/// </summary>
internal sealed class LegionControllerCavalry : LegionControllerBase
{
    private const float StartShare = 0.6f;
    private const float MaxStartAcceleration = 1;
    private const float DeltaStartAcceleration = 0.05f;
    private const float SqrMargin = 9;

    private readonly Ranking<SoldierControllerBase> riders = new(21);
    private readonly Ranking<SoldierControllerBase> candidates = new(36);

    public LegionControllerCavalry(Fight fight, LegionCamp camp, int id, LocalHeroData hero, bool isSummoned)
        : base(fight, camp, id, hero, isSummoned)
    {
        StartAcceleration = MaxStartAcceleration;
        for (int row = 0, next = 0; next < Soldiers.Count; row++)
        {
            for (var i = 0; i <= row && next < Soldiers.Count; i++)
                Soldiers[next++].StartAcceleration = MaxStartAcceleration - DeltaStartAcceleration * row;
        }
    }

    private protected override float StartSpeed => OriginMoveSpeed * StartShare;

    private protected override void SpreadFormation(LegionControllerBase enemy)
    {
        var meetsRiders = enemy is LegionControllerCavalry;
        Rank(riders, Soldiers, enemy.Position);
        if (meetsRiders)
            Rank(candidates, enemy.Soldiers, Position);
        else
            RankNearHalf(enemy.Soldiers, riders[0].Position);
        for (var i = 0; i < riders.Count && candidates.Count > 0; i++)
        {
            var rider = riders[i];
            if (meetsRiders && rider.IsHero)
                rider.Engage(enemy.Leader);
            else
                rider.Engage(candidates[i < candidates.Count ? i : Fight.Random.Range(0, candidates.Count)]);
            rider.ResetStartTime();
        }
    }

    private void RankNearHalf(List<SoldierControllerBase> enemies, Vector3 apex)
    {
        var middle = Vector3.Zero;
        foreach (var enemy in enemies)
            middle += enemy.Position / enemies.Count;
        candidates.Clear();

        // The riders only attack soldiers in the nearer half of the enemy legion. The margin extends this area slightly beyond the legion's middle.
        var sqrReach = middle.SqrTo(apex) + SqrMargin;
        foreach (var enemy in enemies)
        {
            if (enemy.Position.SqrTo(apex) <= sqrReach)
                candidates.Add(enemy, enemy.Position.SqrTo(middle));
        }

        candidates.Sort();
    }
}
