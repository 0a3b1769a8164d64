using Hufu.Game.Core;
using Hufu.Game.State;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>Data for the page that shows which heroes the player has won in a hero draw.</summary>
/// <param name="Heroes">The heroes, in the order in which the page shows them.</param>
/// <param name="IsShowContinue">Whether the player can start another hero draw from the page. During the tutorial, the page never offers
/// this.</param>
/// <param name="PoolId">Id of the hero pool from which the heroes come. <see cref="NoPool"/> if the player used a hero ticket. In that case, the page
/// shows no price for another hero draw and no extra award.</param>
public sealed record DrawResult(IReadOnlyList<LocalHeroData> Heroes, bool IsShowContinue, int PoolId)
{
    public const string Page = PAGE_FEAST_RESULT;
    public const int NoPool = -1;

    /// <summary>Name of the event that the result page sends when the player wants to close it.</summary>
    public const string Seen = Const.UIEvents.EVENT_BUILDING_CITY_STREET_TAVERN_FEAST_HIDE_FEAST_RESULT;

    /// <summary>Opens the result page. The caller must close the page when it receives <see cref="Seen"/>.</summary>
    /// <param name="drawn">Ids of the heroes that the player has won.</param>
    public static void Show(IEnumerable<ulong> drawn, int poolId, bool isShowContinue)
    {
        var heroes = drawn.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>().ToList();
        if (heroes.Count > 0)
            MenuManager.Instance.showPage(Page, new DrawResult(heroes, isShowContinue, poolId));
    }
}
