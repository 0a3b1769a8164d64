namespace Hufu.Battle;

/// <summary>The effects of the player's ultimate skills on the legions.</summary>
public static class UltimateSkills
{
    public const int ThousandArrow = 1002;
    public const int ThousandHorse = 1003;
    public const int FabulousDancing = 1004;

    private const float StrikeDamage = 3000;
    private const float DanceHeal = 1000;

    internal static void Apply(LegionManager legions, int skillId)
    {
        if (skillId is ThousandArrow or ThousandHorse)
        {
            var left = Strike(legions.OpponentLegions, StrikeDamage, hitsHeroes: false);
            Strike(legions.OpponentLegions, left, hitsHeroes: true);
        }
        else if (skillId == FabulousDancing)
        {
            foreach (var legion in legions.MyLegions.Where(static legion => legion.IsAlive))
                legion.HealMe(DanceHeal, healer: null);
        }
    }

    /// <summary>Kills one fighter after another until the damage is used up. Begins with the last fighter of the last legion.</summary>
    /// <param name="pool">Total damage for all fighters.</param>
    /// <param name="hitsHeroes">True to hit only heroes, false to hit only soldiers.</param>
    /// <returns>The damage that is left over; 0 if all of it was used.</returns>
    private static float Strike(List<LegionControllerBase> legions, float pool, bool hitsHeroes)
    {
        for (var i = legions.Count - 1; i >= 0; i--)
        {
            var fighters = legions[i].Soldiers;
            for (var k = fighters.Count - 1; k >= 0 && pool > 0; k--)
            {
                var fighter = fighters[k];
                if (fighter.IsHero != hitsHeroes || !fighter.CanBeSelected)
                    continue;
                var damage = Math.Min(fighter.Hp, pool);
                fighter.DoDamageToMe(new Blow(damage, Attacker: null));
                pool -= damage;
            }
        }

        return pool;
    }
}
