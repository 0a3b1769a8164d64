using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>Sorts heroes for the lists of the roster.</summary>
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

    /// <summary>
    /// Sorts the heroes for the page on which the player turns heroes into soul stones. Heroes that can't be selected there come first: those in a
    /// team or a formation, and advisers.
    /// </summary>
    public static List<LocalHeroData> ForDecomposition(IEnumerable<LocalHeroData> heroes) => ByWorth(heroes, hero => Player.GetIsTeam(hero.UID) ? 1 : 0);

    public static List<LocalHeroData> ForSplitting(IEnumerable<LocalHeroData> heroes) =>
        [.. heroes.OrderByDescending(static hero => (hero.HeroStarLevel, hero.HeroLevel, hero.GetCurrentPower(), -hero.BaseHeroData.ID))];

    /// <summary>
    /// Sorts the heroes of the atlas (the catalog of all heroes) by the time when the player first got them. Heroes that the player has never had
    /// come last.
    /// </summary>
    public static List<LocalHeroData> ByArrival(IEnumerable<LocalHeroData> heroes)
    {
        var turns = Player.FirstHaveHeros.Distinct().Index().ToDictionary(static entry => entry.Item, static entry => entry.Index);
        return [.. heroes.OrderBy(hero => turns.GetValueOrDefault(hero.BaseHeroData.Class, int.MaxValue))];
    }

    /// <summary>
    /// Returns every hero of the game at level 1, even those that the player doesn't have. The returned objects aren't the player's own heroes.
    /// </summary>
    public static List<LocalHeroData> GetConfigHeros() =>
    [
        .. HeroHeroTable.Instance.filter(static card => card.Use).DistinctBy(static card => card.Class)
            .Select(static card => new LocalHeroData { BaseHeroData = card, HeroLevel = 1 }),
    ];

    /// <summary>
    /// Returns a number for sorting heroes by their teams. Heroes in an arena team get the highest number, followed by those in a battle formation,
    /// those in a troop on the map, and those without a team.
    /// </summary>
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
