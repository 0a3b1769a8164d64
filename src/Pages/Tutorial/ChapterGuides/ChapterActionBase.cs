using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A step of a lesson that leads the player to one of their goals. Highlights a button until an event reports that the player has used it. A tap
/// outside the highlight ends the lesson.
/// </summary>
/// <param name="button">Page and name under which the button is registered; null for a step that only waits.</param>
/// <param name="next">The event that ends the step.</param>
/// <param name="light">Type of the highlight.</param>
/// <param name="passed">Page and name of a button that is only visible if the player has already done this step. The step is then skipped.</param>
/// <param name="isOptional">What to do if the button is missing: true to wait without a highlight, false to end the lesson.</param>
public abstract class ChapterActionBase(
    (string Page, string Name)? button,
    (string Page, string Name) next,
    ChapterActionBase.Light light,
    (string Page, string Name)? passed = null,
    bool isOptional = false) : LooseStep
{
    private Node? lit;

    public enum Light
    {
        Ring,
        Frame,
        None,
    }

    /// <summary>Whether to skip the step, because the player has already got further.</summary>
    protected virtual bool IsPassed => passed is { } place && Find(place) != null;

    private static TutorialSystem Tutorial => TutorialSystem.Instance;

    public override void Show()
    {
        Done = IsPassed;
        IsBroken = false;
        if (Done)
            return;
        base.Show();
        Tutorial.OnEvent += Take;
        if (button is { } wanted)
            ShowEffect(wanted);
    }

    public override void Hide()
    {
        base.Hide();
        Tutorial.OnEvent -= Take;
        GiveBack();
    }

    /// <summary>If the page has replaced the highlighted button, moves the highlight to the new button.</summary>
    protected override void OnUpdate()
    {
        if (lit == null || button is not { } wanted || Find(wanted) is not { } now || now == lit)
            return;
        GiveBack();
        ShowEffect(wanted);
    }

    /// <summary>Called when the awaited event has arrived.</summary>
    protected virtual void OnNextStep(EventArgs args)
    {
        GiveBack();
        Done = true;
    }

    protected static Node? Find((string Page, string Name) place)
    {
        var node = Tutorial.GetData(place.Page, place.Name);
        return node is { ActiveInTree: true } ? node : null;
    }

    private void ShowEffect((string Page, string Name) wanted)
    {
        lit = Find(wanted);
        if (lit == null)
        {
            if (!isOptional)
                OnBreak();
            return;
        }

        HighlightObject(lit, finger: false, black: false, quad: light == Light.Frame, circle: light == Light.Ring);
    }

    private void GiveBack()
    {
        if (lit != null)
            RecoverObject();
        lit = null;
    }

    private void Take(string type, string name, EventArgs args)
    {
        if ((type, name) == next)
            OnNextStep(args);
    }
}
