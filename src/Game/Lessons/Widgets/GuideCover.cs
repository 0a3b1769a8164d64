using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Catches taps on the pages below while the tutorial is active. If the tutorial's hand points at a widget and no dialog is open, each tap draws the
/// player's attention to this widget.
/// </summary>
public sealed class GuideCover : Component
{
    /// <summary>
    /// Percentage of the tutorial that the player has completed. Always below 100, because a few lessons may follow after the tutorial's official
    /// end.
    /// </summary>
    private static int PercentDone
    {
        get
        {
            var done = TutorialSystem.Instance.LastId;
            return 100 * done / Math.Max(TutorialTracks.End, done + 1);
        }
    }

    protected override void OnWake() => Events.Of(Node).Press.Add(isDown =>
    {
        // Ignore taps while a dialog is open, because the dialog uses them to show its next line.
        if (!isDown || Node.GetInParents<TutorialControllerBase>() is not { FingerObject.Active: true, DialogObject.Node.ActiveInTree: false } lesson)
            return;
        lesson.CallToLight();
        if (TutorialSystem.Instance.IsUnderWay && HitTest.Below<GuideCover>(UiInput.LastTouch) is { } thing && LeadsElsewhere(thing))
            Tip.Say(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN) ? "LOC_GUIDE_FIRST_THIS" : "LOC_GUIDE_FIRST_LIT", PercentDone);
    });

    private static bool LeadsElsewhere(Node thing) =>
        thing.GetInParents<Button>() != null
        || thing.GetInParents<Panel>() is { IsInWorld: true };
}
