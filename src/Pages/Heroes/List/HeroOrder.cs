using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>The orders of the roster. What a hero is measured by is reckoned once for each sort, not for each comparison.</summary>
public static class HeroOrder
{
    public static int StarOf(int heroClass) => HeroHeroClassTable.Instance.findById(heroClass)?.Star ?? 0;

    public static List<LocalHeroData> Sorted(IEnumerable<LocalHeroData> heroes, HeroSortType type) => ByWorth(heroes, hero => type switch
    {
        HeroSortType.Level => hero.HeroLevel,
        HeroSortType.Power => hero.GetCurrentPower(),
        HeroSortType.Formation => GetHeroTeamIndex(hero),
        _ => 0,
    });

    /// <summary>Those who serve somewhere come first.</summary>
    public static List<LocalHeroData> ForDecomposition(IEnumerable<LocalHeroData> heroes) => ByWorth(heroes, hero => Player.GetIsTeam(hero.UID) ? 1 : 0);

    public static List<LocalHeroData> ForSplitting(IEnumerable<LocalHeroData> heroes) =>
        [.. heroes.OrderByDescending(static hero => (hero.HeroStarLevel, hero.HeroLevel, hero.GetCurrentPower(), -hero.BaseHeroData.ID))];

    /// <summary>The classes that the player has ever had, in the order in which they came, and then the others as they stand.</summary>
    public static List<LocalHeroData> ByArrival(IEnumerable<LocalHeroData> heroes)
    {
        var turns = Player.FirstHaveHeros.Distinct().Index().ToDictionary(static entry => entry.Item, static entry => entry.Index);
        return [.. heroes.OrderBy(hero => turns.GetValueOrDefault(hero.BaseHeroData.Class, int.MaxValue))];
    }

    /// <summary>One new hero of every class that can be had, in the order of the table.</summary>
    public static List<LocalHeroData> GetConfigHeros() =>
    [
        .. HeroHeroTable.Instance.filter(static card => card.Use).DistinctBy(static card => card.Class)
            .Select(static card => new LocalHeroData { BaseHeroData = card, HeroLevel = 1 }),
    ];

    /// <summary>The arena counts most, then the line-ups, then the troops.</summary>
    private static int GetHeroTeamIndex(LocalHeroData hero)
    {
        if (PlayerData.StandsIn(Player.PvpFormationSetting, hero.UID))
            return 2;
        if (PlayerData.StandsIn(Player.FormationSetting, hero.UID))
            return 1;
        if (Player.TeamOf(hero.UID) >= 0)
            return 0;
        return -1;
    }

    private static List<LocalHeroData> ByWorth(IEnumerable<LocalHeroData> heroes, Func<LocalHeroData, int> first) =>
    [
        .. heroes.OrderByDescending(hero =>
            (first(hero), StarOf(hero.BaseHeroData.Class), hero.RealCardNum, hero.HeroLevel, hero.GetCurrentPower(), -hero.BaseHeroData.ID)),
    ];
}
