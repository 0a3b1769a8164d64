using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>Adjusts the strength of weak bandits to the strength of the player's heroes, so that new players can win if they fight well.</summary>
internal static class Match
{
    /// <summary>
    /// Lowest factor by which the attributes of bandits can be multiplied. <see cref="Strongest"/> is the highest factor. The factor adjusts the
    /// bandits' strength to the player's heroes.
    /// </summary>
    private const double Weakest = 0.7;
    private const double Strongest = 1.8;

    /// <summary>Power of the bandits, relative to the power of the player's heroes. The index is the number of these heroes.</summary>
    private static readonly double[] shares = [0.4, 0.4, 0.55, 0.7, 0.75, 0.75];

    /// <summary>Team ids of the bandits, the strongest first.</summary>
    public static IReadOnlyList<int> Bands { get; } = [4, 3, 15, 14, 2, 13, 1, 12];

    /// <summary>
    /// Returns the ids of all bandit teams, the easiest opponents first. The order depends on the type of soldiers that each team's leader has. A
    /// team is easy if the player's soldiers are strong against this type. Equally easy teams are sorted by their strength, the weakest first.
    /// </summary>
    /// <param name="hunters">Type of the player's soldiers.</param>
    public static IEnumerable<int> PreyOf(Realm realm, SoldierType hunters)
    {
        var rules = SiegeRules.Of(realm.Tables);
        return Bands.Reverse().OrderByDescending(band => rules.Advantage(hunters, (SoldierType)EnemyTeams.Muster(realm, band)[0].Soldiertype));
    }

    /// <summary>Returns the heroes of the formation that the player set last.</summary>
    public static HeroInfo[] LineUp(Player player) => [.. player.Get<Formations>().Companions.Select(player.Heroes.Find).OfType<HeroInfo>()];

    /// <summary>Returns the power that bandits need to be a fair match for these heroes.</summary>
    public static double PowerFor(Player player, HeroInfo[] heroes) =>
        HeroWorth.Of(player, heroes).Sum(static hero => hero.Power) * shares[Math.Min(heroes.Length, shares.Length - 1)];

    /// <summary>
    /// Gives the enemies in a battle the levels and attributes of another enemy team. The number of enemies also becomes the same as in that team.
    /// The enemies keep their portraits and soldier types.
    /// </summary>
    /// <param name="size">Id of the team whose levels and attributes are copied.</param>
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
    /// Strengthens or weakens a band of bandits, so that its power comes as close to <paramref name="power"/> as the limits allow. Does nothing if
    /// <paramref name="power"/> is 0 or the enemies aren't bandits.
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
