using Hufu.Game.Battles;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows awards one after the other, no matter how many arrive at once. It waits during a duel, which would hide them, and while a new hero is
/// presented. Awards that are still waiting are dropped when their scene is left.
/// </summary>
public sealed class AwardLine : GoSingleton2<AwardLine>
{
    private readonly Queue<(AwardInfo Award, ActionResult? Shown)> waiting = [];

    /// <summary>Whether another award follows the one that is visible.</summary>
    public static bool GoesOn => Existing is { waiting.Count: > 0 };

    /// <param name="shown">Called when the award is visible.</param>
    public static void Show(AwardInfo award, ActionResult? shown = null)
    {
        Instance.waiting.Enqueue((award, shown));
        Instance.OnUpdate();
    }

    protected override void OnUpdate()
    {
        const string page = Const.Menu.PAGE_BAG_USE_ITEM;
        var pages = MenuManager.Instance;
        if (waiting.Count == 0 || pages.IsTaken(page) || pages.IsTaken(Const.Menu.PAGE_GET_HERO) || VSLoading.IsUnderWay)
            return;
        var next = waiting.Dequeue();
        pages.showPage(page, next.Award, next.Shown);
    }
}
