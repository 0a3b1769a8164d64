using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Keeps taps from what lies below while the guide leads. Whoever taps on it is shown where he can tap; if a button
/// or a name on the map lies there, he wants something else, and hears how far he has come. Pages close as ever.
/// </summary>
public sealed class GuideCover : PassingCover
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

    /// <summary>Where the finger points already or a line is to be read, a tap anywhere has its answer.</summary>
    protected override bool TakesTaps =>
        Node.Get<CardGround>() != null
        || Lesson is { FingerObject.Active: true } or { DialogObject.AwaitsReader: true };

    private TutorialControllerBase? Lesson => Node.GetInParents<TutorialControllerBase>();

    /// <summary>He was only quicker than the finger. What the guide doesn't light he may have tapped to get on.</summary>
    protected override bool LeavesTo(Node button) => button.GetInParents<TutorialControllerBase>() != null;

    protected override void OnWake() => Events.Of(Node).Press.Add(isDown =>
    {
        if (Lesson is not { FingerObject.Active: true } lesson)
            return;
        if (lesson.IsLit(UiInput.LastTouch))
        {
            if (!isDown)
                lesson.TapOnce();
            return;
        }

        var thing = HitTest.Below<GuideCover>(UiInput.LastTouch);
        if (thing != null && Closes(thing))
        {
            if (!isDown)
                lesson.tryBack();
            return;
        }

        if (!isDown)
            return;
        lesson.CallToLight();
        if (thing != null
            && TutorialSystem.Instance.IsUnderWay
            && !TutorialControllerBase.HasJustTapped(UiInput.LastTouch)
            && LeadsElsewhere(thing))
        {
            Tip.Say(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN) ? "LOC_GUIDE_FIRST_THIS" : "LOC_GUIDE_FIRST_LIT", PercentDone);
        }
    });

    /// <summary>The way out that a page shows does what the back key does.</summary>
    private static bool Closes(Node thing) => thing.GetInParents<PopupPage>() is { } page && page.WayOut == thing;

    private static bool LeadsElsewhere(Node thing) =>
        thing.GetInParents<Button>() != null
        || thing.GetInParents<Panel>() is { IsInWorld: true };
}
