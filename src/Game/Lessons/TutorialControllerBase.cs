using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// A page of the tutorial: runs its steps one after another when it has appeared, tells the engine when the last one is done and
/// goes. It brings along what its steps speak and point with.
/// </summary>
public class TutorialControllerBase : MenuPanel
{
    /// <summary>The hand glides from one place to the next.</summary>
    private const float GlideSeconds = 0.25f;

    public TutorialActionBase[] ActionList;

    /// <summary>Catches all taps on what lies below the page; steps switch it off to let them through.</summary>
    public Node ColliderObject;

    public TutorialHintEffect CircleHint;
    public TutorialHintEffect QuadHint;
    public TutorialDialogEntry DialogObject;
    public TutorialHintEntry HintObject;
    public Node FingerObject;

    /// <summary>The hand itself, which may still be on its way to where the finger belongs.</summary>
    public Node Hand;

    public GuideCall Call;
    public GuideVeil BlackPage;

    /// <summary>Pages fill and move while the guide speaks: so often box and hand look for their best places anew.</summary>
    public const double LookSeconds = 0.25;

    private GameTask? pointing;

    /// <summary>Called when the last step has ended without a break.</summary>
    public Action? OnDone { get; set; }

    /// <summary>Tells the later steps of the page to end as soon as they begin.</summary>
    public bool IsCapterJump { get; set; }

    /// <summary>The lesson is over although the page stays: the player finds his way alone.</summary>
    public bool HasLetGo { get; set; }

    /// <summary>It covers the map until the next page of the guide does.</summary>
    public bool StaysForNext { get; set; }

    /// <summary>A talk, an award or a question lies above it.</summary>
    public bool IsCovered => AwardLine.GoesOn || MenuManager.Instance.ShowPanels.Any(page =>
        page.Depth > Depth && page.PageName != Const.Menu.PAGE_WAITING && !page.IsAside);

    /// <summary>Nothing below the guide hears the back key.</summary>
    public override bool tryBack() => !HasLetGo;

    /// <summary>Puts an effect on a widget; none hides it.</summary>
    public void SetEffectTarget(Node effect, Widget? widget)
    {
        if (widget != null)
            TutorialHintEffect.Place(effect, widget);
        effect.Active = widget != null;
    }

    /// <summary>Shows the finger on a widget, so that the hand hides as little as possible of what is to be read.</summary>
    public void PointAt(Widget widget)
    {
        pointing?.Stop();
        var before = Hand.Position;
        FingerObject.Active = true;
        pointing = StartTask(Pointing(widget));
        Tween.StopAll(Hand);
        Hand.Position = before;
        Tween.Move(Hand, Vector3.Zero, GlideSeconds, local: true).Ease(Easing.OutQuad).InRealTime();
    }

    public void PointAt(Node button)
    {
        if ((button.Get<Widget>() ?? button.GetInChildren<Widget>()) is { } widget)
            PointAt(widget);
    }

    /// <summary>Where something in the middle of the screen hides least of what is to be seen and tapped.</summary>
    /// <param name="size">Its own.</param>
    /// <param name="heights">The places that it can take, the dearest first.</param>
    public float FreeHeight(Vector2 size, IEnumerable<float> heights) => new ScreenGround(Node).FreeHeight(size, heights);

    /// <summary>Shows him who taps elsewhere what is lit.</summary>
    public void CallToLight()
    {
        if (FingerObject.Active)
            Call.CloseIn(FingerObject.Position);
    }

    /// <summary>Lets taps on a lifted widget go to the click catcher: it is shown, not pressed.</summary>
    public void CoverLifted()
    {
        ColliderObject.SetParent(Node);
        ColliderObject.SiblingIndex = Node.Children.Count;
    }

    protected override void _showEnd() => StartTask(RunActions());

    /// <summary>Ends as soon as somebody else moves the finger or puts it away.</summary>
    private IEnumerator<Wait> Pointing(Widget widget)
    {
        var space = FingerObject.Parent!;
        FingerPose? pose = null;
        do
        {
            pose = FingerPose.Best(widget, space, new ScreenGround(space), pose);
            pose.Value.Take(FingerObject);
            yield return Wait.RealSeconds(LookSeconds);
        }
        while (widget is { IsRunning: true } && FingerObject.Active && pose.Value.IsOf(FingerObject));
    }

    private IEnumerator<Wait> RunActions()
    {
        var isBroken = false;
        var hasStrayed = false;
        foreach (var action in ActionList)
        {
            action.Init(this);
            action.Show();
            while (!action.Done && !action.Break)
                yield return Wait.Frame;
            action.Hide();
            action.RecoverObject();
            isBroken = action.Break;
            hasStrayed = action.IsStrayed;
            if (isBroken)
                break;
        }

        yield return Wait.Frame;
        if (!isBroken)
        {
            OnDone?.Invoke();
            TutorialSystem.Instance.SendEvent(TutorialSystem.TutorialDoneEventName);
            if (StaysForNext)
                yield return Wait.Until(static () => !TutorialSystem.Instance.IsPageComing);
        }

        Node.Destroy();
        if (hasStrayed)
            TutorialSystem.Instance.BeginAgain(PageName);
    }
}
