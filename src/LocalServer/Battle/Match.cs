using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>Makes the bandits of a ruler's first weeks a match for him: he wins if he fights well.</summary>
internal static class Match
{
    /// <summary>So much weaker or stronger than in their rows they can be.</summary>
    private const double Weakest = 0.7;
    private const double Strongest = 1.8;

    /// <summary>How strong they are beside a ruler who leads none, one or more heroes: the more he leads, the more there is to think of.</summary>
    private static readonly double[] shares = [0.4, 0.4, 0.55, 0.7, 0.75, 0.75];

    /// <summary>Their teams, the strongest first.</summary>
    public static IReadOnlyList<int> Bands { get; } = [4, 3, 15, 14, 2, 13, 1, 12];

    /// <summary>The bands in the order in which these soldiers like to meet their leaders' men, the weakest first among equals.</summary>
    public static IEnumerable<int> PreyOf(Realm realm, SoldierType hunters)
    {
        var rules = SiegeRules.Of(realm.Tables);
        return Bands.Reverse().OrderByDescending(band => rules.Advantage(hunters, (SoldierType)EnemyTeams.Muster(realm, band)[0].Soldiertype));
    }

    /// <summary>The heroes of the formation that he has set last.</summary>
    public static HeroInfo[] LineUp(Player player) => [.. player.Get<Formations>().Companions.Select(player.Heroes.Find).OfType<HeroInfo>()];

    /// <summary>The power that is a match for these heroes.</summary>
    public static double PowerFor(Player player, HeroInfo[] heroes) =>
        HeroWorth.Of(player, heroes).Sum(static hero => hero.Power) * shares[Math.Min(heroes.Length, shares.Length - 1)];

    /// <summary>Makes a band as many and as good as another one: its own people come first, then more of their leader's kind, then the other's. No two look alike.</summary>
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

    /// <summary>Gives a band as much of that power as its men can have; other teams, and those whom nobody hunts yet, stay as they are. Power grows as their gifts do.</summary>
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
