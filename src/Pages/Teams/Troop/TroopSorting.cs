/*
 * Orders the player's heroes by power, by member index or, for any other order, with the given
 * row's team in front. Each of these sets only the main key, and Best then breaks ties by class
 * star, id, star level and level. While the tutorial takes over the sorting, the last case returns
 * the heroes unsorted or puts two particular ones in front.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>Sorts the player's heroes for the troop page.</summary>
internal static class TroopSorting
{
    /// <summary>
    /// A negative member index becomes int.MaxValue, so these heroes come after those with index 0,
    /// 1 or 2.
    /// </summary>
    public static List<LocalHeroData> Sorted(TroopOrder order, LineUps lineUps, int row) => order switch
    {
        TroopOrder.Power => Best(Player.Heroes.OrderByDescending(hero => hero.GetCurrentPowerOfBuff(lineUps.FateKind, row))),
        TroopOrder.TimeIn => Best(Player.Heroes.OrderBy(hero => lineUps.GetMemberIndex(hero, row) is >= 0 and var member ? member : int.MaxValue)),
        _ => SortHeroListByStar(lineUps, row),
    };

    private static List<LocalHeroData> Best(IOrderedEnumerable<LocalHeroData> heroes) =>
    [
        .. heroes.ThenByDescending(static hero => HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class)?.Star ?? 0)
            .ThenBy(static hero => hero.BaseHeroData.ID)
            .ThenByDescending(static hero => hero.HeroStarLevel)
            .ThenByDescending(static hero => hero.HeroLevel),
    ];

    private static List<LocalHeroData> SortHeroListByStar(LineUps lineUps, int row)
    {
        var isGuided = Guiding.TakesOver(Const.Menu.PAGE_TROOP_SETTING_UI, Const.TutorialGuide.EVENT_TROOP_SETTING_HERO_SORT);
        // False sorts before true, so heroes whose team index equals the row come first.
        var sorted = Best(Player.Heroes.OrderBy(hero => lineUps.GetTeamIndex(hero, row) != row));
        if (!isGuided)
            return sorted;

        // The tutorial tells the player to tap certain places in the list. The right heroes must be at these places, so the list isn't sorted as
        // usual.
        if (Player.TutorialType is not (1 or 2 or 4))
            return [.. Player.Heroes];
        var first = Player.FormationSetting[0, 0];
        var visitedClass = Util.GetTutorialVisitHero();
        var visited = Player.Heroes.FirstOrDefault(hero =>
            hero != first && hero.BaseHeroData.Class == visitedClass && (Player.TutorialType == 1 ? hero.HeroLevel == 1 : hero.HeroLevel > 2));
        // OfType drops a null, and Union keeps only the first occurrence, so neither hero appears
        // again further down.
        return [.. new[] { first, visited }.OfType<LocalHeroData>().Union(sorted)];
    }
}
