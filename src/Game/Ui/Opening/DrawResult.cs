using Hufu.Game.Core;
using Hufu.Game.State;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>What a draw has brought.</summary>
/// <param name="Heroes">At least one, in the order in which they are shown.</param>
/// <param name="IsShowContinue">The player may draw again from the result.</param>
/// <param name="PoolId">Whose price and extra award are shown.</param>
public sealed record DrawResult(IReadOnlyList<LocalHeroData> Heroes, bool IsShowContinue, int PoolId)
{
    public const string Page = PAGE_FEAST_RESULT;
    public const int NoPool = -1;

    /// <summary>The event by which the page asks its opener to take it away.</summary>
    public const string Seen = Const.UIEvents.EVENT_BUILDING_CITY_STREET_TAVERN_FEAST_HIDE_FEAST_RESULT;

    /// <summary>Presents heroes who were drawn. The caller takes the view away when it tells that the player has seen enough.</summary>
    public static void Show(IEnumerable<ulong> drawn, int poolId, bool isShowContinue)
    {
        var heroes = drawn.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>().ToList();
        if (heroes.Count > 0)
            MenuManager.Instance.showPage(Page, new DrawResult(heroes, isShowContinue, poolId));
    }
}
