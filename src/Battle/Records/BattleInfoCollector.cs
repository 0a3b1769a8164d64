namespace Hufu.Battle;

/// <summary>Statistics of a fight: the damage and healing done by each fighter, and the number of casts of each skill.</summary>
public sealed class BattleInfoCollector
{
    private readonly Dictionary<SoldierControllerBase, float> damages = new(1024);
    private readonly Dictionary<SoldierControllerBase, float> heals = new(32);
    private readonly List<SkillCastRecord> casts = new(128);

    public float GetTotalDamage(SoldierControllerBase attacker) => damages.GetValueOrDefault(attacker);

    public float GetTotalHeal(SoldierControllerBase healer) => heals.GetValueOrDefault(healer);

    /// <summary>Returns one record for each skill that was cast, in the order in which the skills were cast for the first time.</summary>
    public IReadOnlyList<SkillCastRecord> GetSkillCastRecords() => casts;

    internal void Damage(SoldierControllerBase? attacker, float value) => AddValue(damages, attacker, value);

    internal void Heal(SoldierControllerBase? healer, float value) => AddValue(heals, healer, value);

    internal void Cast(HeroSkill skill)
    {
        for (var i = 0; i < casts.Count; i++)
        {
            if (casts[i].Skill != skill)
                continue;
            casts[i] = new SkillCastRecord(skill, casts[i].Count + 1);
            return;
        }

        casts.Add(new SkillCastRecord(skill, 1));
    }

    private static void AddValue(Dictionary<SoldierControllerBase, float> sums, SoldierControllerBase? fighter, float value)
    {
        if (fighter != null)
            sums[fighter] = sums.GetValueOrDefault(fighter) + value;
    }
}
