using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>Adjusts the strength of bandits to a ruler in their first weeks, so that they win if they fight well.</summary>
internal static class Match
{
    /// <summary>Lowest and highest factor by which the bandits' attributes are changed.</summary>
    private const double Weakest = 0.7;
    private const double Strongest = 1.8;

    /// <summary>
    /// Power of the bandits relative to the ruler's heroes, by the number of heroes. Fights get harder as the ruler leads more of them.
    /// </summary>
    private static readonly double[] shares = [0.4, 0.4, 0.55, 0.7, 0.75, 0.75];

    /// <summary>Team ids of the bandits, the strongest first.</summary>
    public static IReadOnlyList<int> Bands { get; } = [4, 3, 15, 14, 2, 13, 1, 12];

    /// <summary>
    /// Returns the bands sorted by how well the given soldiers fight against those of the band's leader, best first. Among equals the weakest band
    /// comes first.
    /// </summary>
    public static IEnumerable<int> PreyOf(Realm realm, SoldierType hunters)
    {
        var rules = SiegeRules.Of(realm.Tables);
        return Bands.Reverse().OrderByDescending(band => rules.Advantage(hunters, (SoldierType)EnemyTeams.Muster(realm, band)[0].Soldiertype));
    }

    /// <summary>Returns the heroes of the formation that the ruler set last.</summary>
    public static HeroInfo[] LineUp(Player player) => [.. player.Get<Formations>().Companions.Select(player.Heroes.Find).OfType<HeroInfo>()];

    /// <summary>Returns the power that bandits need to be a fair match for these heroes.</summary>
    public static double PowerFor(Player player, HeroInfo[] heroes) =>
        HeroWorth.Of(player, heroes).Sum(static hero => hero.Power) * shares[Math.Min(heroes.Length, shares.Length - 1)];

    /// <summary>
    /// Gives a band the size and strength of another team. Its members are taken from the band itself first, then from other enemies of its leader's
    /// kind, then from the other team. No two have the same portrait.
    /// </summary>
    public static void Resize(Realm realm, Encounter battle, int size)
    {
        if (battle.TeamId == size)
            return;
        var rows = realm.Tables.Get<EnemyEnemyTable>();
        var places = EnemyTeams.Muster(realm, size);
        var own = battle.Enemies.Select(Row).ToList();
        var people = own.Concat(rows.filter(row => row.BattleLine == own[0].BattleLine)).Concat(places.Select(Row)).DistinctBy(static row => row.PaintID).ToList();
        foreach (var (place, person) in places.Zip(people))
        {
            place.Id = (uint)person.ID;
            place.Soldiertype = (uint)person.SoldierType;
        }

        battle.Enemies.Clear();
        battle.Enemies.AddRange(places);

        EnemyEnemyData Row(BattleEnemy enemy) => rows.findById((int)enemy.Id)!;
    }

    /// <summary>
    /// Changes a band's attributes to bring its power as close to the given one as the limits allow. Leaves other teams unchanged, and also bands for
    /// which no power has been set yet (0).
    /// </summary>
    public static void Fit(Realm realm, Encounter battle, double power)
    {
        if (power == 0 || !Bands.Contains((int)battle.TeamId))
            return;
        var factor = Math.Clamp(power / HeroWorth.PowerOf(realm, battle.Enemies), Weakest, Strongest);
        foreach (var enemy in battle.Enemies)
        {
            enemy.Strength = Grown(enemy.Strength);
            enemy.Leadership = Grown(enemy.Leadership);
            enemy.Wisdom = Grown(enemy.Wisdom);
        }

        uint Grown(uint points) => (uint)Math.Round(points * factor);
    }
}
