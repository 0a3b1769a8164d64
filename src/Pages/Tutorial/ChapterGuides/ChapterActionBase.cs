using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A step of the lesson that leads a player to one of his goals: it lights a button of some page until an event tells of its use. It
/// reports nothing, and a tap beside the light ends the lesson.
/// </summary>
/// <param name="button">Where the button is registered; null for a step that only waits.</param>
/// <param name="next">The event that ends the step.</param>
/// <param name="light">How the button is lit.</param>
/// <param name="passed">What can be seen when the player is further already: then there is nothing to do.</param>
/// <param name="isOptional">The button may be gone: then the step only waits.</param>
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

    /// <summary>The step has been left behind before it began.</summary>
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

    /// <summary>The page may learn meanwhile that something else comes first.</summary>
    protected override void OnUpdate()
    {
        if (lit == null || button is not { } wanted || Find(wanted) is not { } now || now == lit)
            return;
        GiveBack();
        ShowEffect(wanted);
    }

    /// <summary>The awaited event has come.</summary>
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
