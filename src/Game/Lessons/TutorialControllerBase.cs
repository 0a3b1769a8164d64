using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// A page of the tutorial. Runs its steps one after another and then closes. The steps use the page's dialog box and pointing hand to guide the
/// player.
/// </summary>
public class TutorialControllerBase : MenuPanel
{
    /// <summary>Duration of the hand's move to a new target.</summary>
    private const float GlideSeconds = 0.25f;

    public TutorialActionBase[] ActionList;

    /// <summary>Catches all taps on what lies below the page. Steps switch it off to let taps through.</summary>
    public Node ColliderObject;

    public TutorialHintEffect CircleHint;
    public TutorialHintEffect QuadHint;
    public TutorialDialogEntry DialogObject;
    public TutorialHintEntry HintObject;
    public Node FingerObject;

    /// <summary>
    /// The picture of the hand that points at widgets. When <see cref="FingerObject"/> jumps to a new position, the picture glides there.
    /// </summary>
    public Node Hand;

    public GuideCall Call;
    public GuideVeil BlackPage;

    /// <summary>
    /// Seconds between two updates of the positions of the dialog box and the pointing hand. They must be updated regularly, because the pages below
    /// can change.
    /// </summary>
    public const double LookSeconds = 0.25;

    private GameTask? pointing;

    /// <summary>Called after the last step, unless a step was aborted.</summary>
    public Action? OnDone { get; set; }

    /// <summary>
    /// Whether to skip the steps that lead the player to a hero's city. Set by an earlier step if the player is already in this city.
    /// </summary>
    public bool IsCapterJump { get; set; }

    /// <summary>Whether the lesson has stopped guiding the player.</summary>
    public bool HasLetGo { get; set; }

    /// <summary>Whether the page stays open and covers the map until the tutorial's next page opens.</summary>
    public bool StaysForNext { get; set; }

    /// <summary>Whether a dialog, an award or a question lies above the page.</summary>
    public bool IsCovered => AwardLine.GoesOn || MenuManager.Instance.HasPageAbove(this);

    /// <summary>Consumes the back key while the tutorial is active, so that pages below don't receive it.</summary>
    public override bool tryBack() => !HasLetGo;

    /// <summary>Places an effect on a widget. If the widget is null, hides the effect.</summary>
    public void SetEffectTarget(Node effect, Widget? widget)
    {
        if (widget != null)
            TutorialHintEffect.Place(effect, widget);
        effect.Active = widget != null;
    }

    /// <summary>Points the finger at a widget, from the side where the hand hides the least text.</summary>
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

    /// <summary>
    /// Chooses the vertical position at which a widget covers as little text and as few buttons as possible. The widget is centered horizontally.
    /// </summary>
    /// <param name="size">The widget's width and height.</param>
    /// <param name="heights">The vertical positions to choose from, the preferred one first.</param>
    public float FreeHeight(Vector2 size, IEnumerable<float> heights) => new ScreenGround(Node).FreeHeight(size, heights);

    /// <summary>Draws attention to the highlighted widget when the player taps somewhere else.</summary>
    public void CallToLight()
    {
        if (FingerObject.Active)
            Call.CloseIn(FingerObject.Position);
    }

    /// <summary>
    /// Prevents the player from tapping the highlighted widget, by moving <see cref="ColliderObject"/> in front of the widget. The widget stays
    /// visible.
    /// </summary>
    public void CoverLifted()
    {
        ColliderObject.SetParent(Node);
        ColliderObject.SiblingIndex = Node.Children.Count;
    }

    protected override void _showEnd() => StartTask(RunActions());

    /// <summary>Keeps the finger at the best position on a widget, until another call moves or hides the finger.</summary>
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
