using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A step of the lesson that leads a player to one of his goals: it rings a button of some page until an event tells of its use. It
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
    bool isOptional = false) : TutorialActionBase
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
        Events.Of(Controller.ColliderObject).Click.Add(OnBreak);
        Tutorial.OnEvent += Take;
        if (button is { } wanted)
            ShowEffect(wanted);
    }

    public override void Hide()
    {
        Events.Of(Controller.ColliderObject).Click.Remove(OnBreak);
        Tutorial.OnEvent -= Take;
        GiveBack();
    }

    /// <summary>The awaited event has come.</summary>
    protected virtual void OnNextStep(EventArgs args)
    {
        GiveBack();
        Done = true;
    }

    /// <summary>The player goes his own way, or there is nothing to point at.</summary>
    protected void OnBreak()
    {
        Log.Info($"[Tutorial] {GetType().Name} is broken off.");
        IsBroken = true;
    }

    protected static Node? Find((string Page, string Name) place)
    {
        var node = Tutorial.GetData(place.Page, place.Name);
        ButtonGroup.BringOut(node);
        return node is { ActiveInTree: true } ? node : null;
    }

    private void ShowEffect((string Page, string Name) wanted)
    {
        lit = Find(wanted);
        if (lit != null)
            HighlightObject(lit, finger: false, black: false, quad: light == Light.Frame, circle: light == Light.Ring);
        else if (!isOptional)
            OnBreak();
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
