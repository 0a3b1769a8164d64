using Hufu.Game.Battles;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows awards one after the other, however many come at once, but not during a duel, which hides them, nor over a hero who is just presented.
/// Those that still wait end with their scene, as the page does.
/// </summary>
public sealed class AwardLine : GoSingleton2<AwardLine>
{
    private readonly Queue<(AwardInfo Award, ActionResult? Shown)> waiting = [];

    /// <summary>Another award follows the one that is being looked at.</summary>
    public static bool GoesOn => Existing is { waiting.Count: > 0 };

    /// <param name="shown">Hears when its turn has come and it stands.</param>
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
