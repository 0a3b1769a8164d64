using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A step of a lesson that highlights a button and waits until the player has used it. A tap outside the highlight ends the whole lesson.
/// </summary>
/// <param name="button">Page and name of the button to highlight. Null if the step only waits for the event.</param>
/// <param name="next">Page and name of the event that ends the step.</param>
/// <param name="light">Shape of the highlight.</param>
/// <param name="passed">Page and name of a button. If this button is already visible when the step begins, the step is skipped.</param>
/// <param name="isOptional">What happens if the button to highlight is missing. True: the step waits without a highlight. False: the lesson
/// ends.</param>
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
