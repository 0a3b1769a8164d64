using Hufu.Game.Core;
using Hufu.Game.State;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>The result of drawing heroes.</summary>
/// <param name="Heroes">At least one hero, in the order in which they are shown.</param>
/// <param name="IsShowContinue">Whether the player can draw again from the result page.</param>
/// <param name="PoolId">The pool whose price and extra award are shown.</param>
public sealed record DrawResult(IReadOnlyList<LocalHeroData> Heroes, bool IsShowContinue, int PoolId)
{
    public const string Page = PAGE_FEAST_RESULT;
    public const int NoPool = -1;

    /// <summary>The event with which the result page asks its opener to close it.</summary>
    public const string Seen = Const.UIEvents.EVENT_BUILDING_CITY_STREET_TAVERN_FEAST_HIDE_FEAST_RESULT;

    /// <summary>Shows the drawn heroes. The caller must close the page when it receives <see cref="Seen"/>.</summary>
    public static void Show(IEnumerable<ulong> drawn, int poolId, bool isShowContinue)
    {
        var heroes = drawn.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>().ToList();
        if (heroes.Count > 0)
            MenuManager.Instance.showPage(Page, new DrawResult(heroes, isShowContinue, poolId));
    }
}
