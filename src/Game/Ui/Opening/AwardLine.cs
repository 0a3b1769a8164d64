using Hufu.Game.Battles;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows awards one after the other if several arrive at the same time. Awards wait while a duel is running or a new hero is presented.
/// </summary>
public sealed class AwardLine : GoSingleton2<AwardLine>
{
    private readonly Queue<(AwardInfo Award, ActionResult? Shown)> waiting = [];

    /// <summary>Whether more awards are waiting to be shown.</summary>
    public static bool GoesOn => Existing is { waiting.Count: > 0 };

    /// <summary>Shows an award as soon as all earlier awards have been closed.</summary>
    /// <param name="shown">Called when the award has appeared.</param>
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
