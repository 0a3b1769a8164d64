using Hufu.Game.Battles;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>
/// Opens the page of awards, but not during a duel, which hides it, nor over a hero who is just presented. What comes while it stands is taken in by it,
/// so that the player looks once at all that he has won. Those that still wait end with their scene, as the page does.
/// </summary>
public sealed class AwardLine : GoSingleton2<AwardLine>
{
    private readonly Queue<(AwardInfo Award, ActionResult? Shown)> waiting = [];

    /// <summary>Another award follows the one that is being looked at.</summary>
    public static bool GoesOn => Existing is { waiting.Count: > 0 };

    /// <param name="shown">Hears when the award stands.</param>
    public static void Show(AwardInfo award, ActionResult? shown = null)
    {
        Instance.waiting.Enqueue((award, shown));
        Instance.OnUpdate();
    }

    /// <summary>The next award, for the page that already stands; null when there is none, or none that was multiplied alike.</summary>
    public static AwardInfo? Join(int crit)
    {
        if (Existing is not { } line || !line.waiting.TryPeek(out var next) || next.Award.Crit != crit)
            return null;
        line.waiting.Dequeue();
        next.Shown?.Invoke(ActionResultType.SUCCESS);
        return next.Award;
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
