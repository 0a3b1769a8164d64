using Hufu.LocalServer.Account;
using Hufu.LocalServer.Weapons;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>A hero's power with all bonuses, calculated by the same rules as on the client's pages.</summary>
/// <param name="SoldierHealth">Total health of all soldiers that the hero can lead.</param>
internal readonly record struct HeroWorth(int Power, int SoldierHealth)
{
    public const int HealthPerSoldier = 60;

    private const float HealthFactor = 17;
    private const float AttackFactor = 2.1f;
    private const float SoldiersFactor = 49;
    private const int PowerOfResistance = 30_000;

    /// <summary>
    /// Returns the power and the soldiers' health of each hero in a group. Both include the bonuses that certain heroes give each other when they are
    /// together.
    /// </summary>
    public static HeroWorth[] Of(Player player, IReadOnlyList<HeroInfo> heroes)
    {
        var common = Bonuses.All(player).ToList();
        var classes = heroes.Select(hero => Recruiting.Card(player, hero).Class).ToHashSet();
        return [.. heroes.Select(hero => Of(player, hero, [.. common, .. Fates(player, hero, classes), .. Weapons(player, hero)]))];
    }

    /// <summary>
    /// Returns the power of an enemy hero and the health of their soldiers. Soldiers that the enemy has already lost don't count. Enemies get no
    /// bonuses.
    /// </summary>
    public static HeroWorth Of(Realm realm, Shareproto.BattleEnemy enemy)
    {
        var evolution = realm.Tables.Get<EvolveBonusTable>().findByStarLevel((int)enemy.Star, (int)enemy.Promotion, 0)?.PowerFactor ?? 0;
        var strength = Grown(evolution, enemy.Strength, enemy.Level);
        var soldiers = (int)((1 - enemy.SoldierHp) * (int)(Grown(evolution, enemy.Leadership, enemy.Level) * SoldiersFactor));
        var tactics = (int)(Grown(evolution, enemy.Wisdom, enemy.Level) * AttackFactor);
        var skillLevels = enemy.SkillLevel.Sum(level => level);
        return new HeroWorth((int)PowerOf((int)(strength * HealthFactor), (int)(strength * AttackFactor), soldiers, strength, tactics, skillLevels), soldiers);
    }

    /// <summary>Returns the total power of several enemies.</summary>
    public static int PowerOf(Realm realm, IEnumerable<Shareproto.BattleEnemy> enemies) => enemies.Sum(enemy => Of(realm, enemy).Power);

    /// <summary>
    /// Returns a hero's strength as the client shows it: base value, training, and the bonuses of the player and of the hero's weapons.
    /// </summary>
    public static int StrengthOf(Player player, HeroInfo hero) =>
        Points(player, Recruiting.Card(player, hero).Strength, hero.ExtraStrength, COEffectType.STRENGTH, hero);

    /// <summary>
    /// Returns a hero's power and the health of the hero's soldiers, both without any bonuses. Used when other players meet the hero.
    /// </summary>
    public static HeroWorth Bare(Player player, HeroInfo hero) => Of(player, hero, []);

    /// <summary>
    /// Returns the value of a hero's attribute, such as strength or luck. This is the sum of the base value, the training and the player's bonuses.
    /// </summary>
    /// <param name="born">The base value.</param>
    /// <param name="learned">What the hero has gained by training. Null if there was no training.</param>
    /// <param name="bearer">If given, the bonuses of this hero's weapons are added too.</param>
    public static int Points(Player player, int born, HeroAttr? learned, COEffectType type, HeroInfo? bearer = null) => born + (int)(learned?.Lv ?? 0)
        + Bonuses.All(player).Concat(bearer == null ? [] : Weapons(player, bearer))
        .Where(effect => player.Realm.Tables.Get<EffectEffectTable>().findByID(effect.Id)?.EffectType is var kind && (kind == type || kind == COEffectType.ALLBASE))
        .Sum(effect => (int)MathF.Ceiling(effect.Addition));

    private static HeroWorth Of(Player player, HeroInfo hero, List<Effect> effects)
    {
        var tables = player.Realm.Tables;
        var card = Recruiting.Card(player, hero);
        var byType = effects.ToLookup(effect => tables.Get<EffectEffectTable>().findByID(effect.Id)?.EffectType ?? COEffectType.INVALID);
        var evolution = tables.Get<EvolveBonusTable>().findByStarLevel(card.Star, (int)hero.StarLevel, StarStep.Of(player, hero).Awakening)?.PowerFactor ?? 0;
        var strength = Growth(card.Strength, hero.ExtraStrength, COEffectType.STRENGTH);
        var wisdom = Growth(card.Wisdom, hero.ExtraWisdom, COEffectType.WISDOM);
        var leadership = Growth(card.Leadership, hero.ExtraLeadership, COEffectType.LEADERSHIP);

        var more = Sum(COEffectType.SOLDIER_POWER);
        var soldiers = Raised(leadership * SoldiersFactor, more with { Addition = more.Addition * HealthPerSoldier });
        var health = Raised(strength * HealthFactor, Sum(COEffectType.BLOOD));
        var attack = Raised(strength * AttackFactor, Sum(COEffectType.ATT, COEffectType.PHYSICAL_ATT));
        var tactics = Raised(wisdom * AttackFactor, Sum(COEffectType.ATT, COEffectType.CURL_ATT));
        var power = PowerOf(health, attack, soldiers, strength, tactics, hero.Skills.Sum(skill => skill.SkillLevel))
            + (int)(Sum(COEffectType.PHYSICAL_DEF).Percent * PowerOfResistance)
            + (int)(Sum(COEffectType.CURL_DEF).Percent * PowerOfResistance);
        return new HeroWorth((int)power, soldiers);

        float Growth(int born, HeroAttr? learned, COEffectType type)
        {
            float points = born + (learned?.Lv ?? 0) + byType[type].Concat(byType[COEffectType.ALLBASE]).Sum(effect => (int)MathF.Ceiling(effect.Addition));
            return Grown(evolution, points, hero.Level);
        }

        Bonuses Sum(params COEffectType[] types) =>
            Bonuses.Sum(types.SelectMany(type => byType[type]).Where(effect => effect.SoldierKind < 0 || effect.SoldierKind == (int)card.SoldierType));

        static int Raised(float property, Bonuses bonus) => (int)bonus.Apply((int)property);
    }

    private static float Grown(float evolution, float points, uint level) =>
        MathF.Pow(evolution, 0.5f) * MathF.Pow(points, points * 0.00015f + 1) * (((int)level - 1) * 0.05f + 1);

    private static float PowerOf(int health, int attack, int soldiers, float strength, int tactics, long skillLevels) =>
        MathF.Sqrt((float)health * attack) + MathF.Sqrt((float)soldiers * (int)(strength * 0.33f * 18)) + MathF.Pow(skillLevels, 0.3f) * tactics;

    private static IEnumerable<Effect> Fates(Player player, HeroInfo hero, HashSet<int> company) =>
        (player.Realm.Tables.Get<HeroHeroClassTable>().findById(Recruiting.Card(player, hero).Class)?.Fate ?? [])
        .Select(player.Realm.Tables.Get<EffectFateTable>().findById).OfType<EffectFateData>()
        .Where(fate => fate.HeroIds.All(member => member == 0 || company.Contains(member)))
        .SelectMany(fate => fate.effects).Select(Effect.Parse);

    public static IEnumerable<Shareproto.CommonEffect> WeaponEffects(Player player, HeroInfo hero) => player.Peek<Armoury>().Weapons
        .Where(weapon => weapon.Herouid == hero.Udid)
        .SelectMany(weapon => weapon.Teffs.Select(drawn => drawn.Eff).Append(weapon.Feff).Append(weapon.Seff))
        .OfType<Shareproto.CommonEffect>();

    private static IEnumerable<Effect> Weapons(Player player, HeroInfo hero) =>
        WeaponEffects(player, hero).Select(effect => new Effect((int)effect.Eid, -1, effect.Valuemult, effect.Valueadd));
}
