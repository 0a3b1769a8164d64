using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Keeps taps from what lies below while the guide leads. Whoever taps on it is shown where he can tap; if a button
/// or a name on the map lies there, he wants something else, and hears how far he has come.
/// </summary>
public sealed class GuideCover : Component
{
    /// <summary>How much of the guide the player has behind him. Some rows may follow its end.</summary>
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
        // While somebody speaks, a tap anywhere goes on.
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
