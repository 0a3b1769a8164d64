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
    /// <summary>Whoever taps so soon after the finger may have meant the same button.</summary>
    private const double SecondsOfHaste = 8;

    /// <summary>The player sees the finger coming before it taps.</summary>
    private const float BeforeTap = 0.3f;

    /// <summary>In this time a tap has its effect, also where a drawer slides out first. Otherwise it was in vain.</summary>
    private const float AfterTap = 1;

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

    private static double tappedAt = double.NegativeInfinity;
    private static Rect tappedButton;

    private GameTask? tapping;
    private GameTask? pointing;
    private TutorialActionBase? running;

    /// <summary>Called when the last step has ended without a break.</summary>
    public Action? OnDone { get; set; }

    /// <summary>Tells the later steps of the page to end as soon as they begin.</summary>
    public bool IsCapterJump { get; set; }

    /// <summary>The lesson is over although the page stays: the player finds his way alone.</summary>
    public bool HasLetGo { get; set; }

    /// <summary>No row runs it, and still whoever closes the page on which it leads him is led there again.</summary>
    public bool ComesBack { get; set; }

    /// <summary>It covers the map until the next page of the guide does.</summary>
    public bool StaysForNext { get; set; }

    /// <summary>The finger taps by itself: the player can look on.</summary>
    public bool IsTapping => tapping is { IsDone: false };

    /// <summary>The finger has tapped what it points at, wherever that has moved since.</summary>
    public bool HasTapped { get; private set; }

    /// <summary>Whoever taps now may have been about to press the button himself.</summary>
    public static bool HasJustTapped(Vector2 place) => Time.RealNow - tappedAt < SecondsOfHaste && tappedButton.Contains(place);

    /// <summary>The player has a window open below it.</summary>
    public bool IsOverWindow => MenuManager.Instance.ShowPanels.OfType<PopupPage>().Any(page => page.Depth < Depth && page.PageStatus == Status.SHOW);

    /// <summary>A talk, an award or a question lies above it.</summary>
    public bool IsCovered => AwardLine.GoesOn || MenuManager.Instance.ShowPanels.Any(page =>
        page.Depth > Depth && page.PageName != Const.Menu.PAGE_WAITING && !page.IsAside);

    private TutorialHintEffect Light => QuadHint.Target != null ? QuadHint : CircleHint;

    /// <summary>The finger can tap what is lit, which has been lifted onto this page. A question may lie above it, or it is gone.</summary>
    private bool IsOnLit => HitTest.At(FingerObject.Position.AsVector2()) is { } thing
        && thing != ColliderObject && thing.GetInParents<TutorialControllerBase>() == this;

    /// <summary>Takes away what is foremost, also a page below the lesson. Whoever is held and has nothing left to close is asked whether to leave.</summary>
    public override bool tryBack()
    {
        if (running?.GoBack() == true)
            return true;
        if (HasLetGo || running is { HoldsPlayer: false })
            return false;
        MenuHelper.OfferToQuit();
        return true;
    }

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
        Hand.Active = true;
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
    /// The guide presses what is lit by itself, again and again until it rests. Only a button that the player is to press has the hand; on this one a
    /// clock runs instead.
    /// </summary>
    /// <param name="page">The page that he is led away from.</param>
    /// <param name="familiarity">How well he knows the place.</param>
    public void TapWithFinger(MenuPanel? page, Familiarity familiarity)
    {
        HasTapped &= tapping != null;
        RestFinger();
        Hand.Active = false;
        var pause = new PlayerPause(page, familiarity, TutorialSystem.Instance.Ways.AreHisOwn);
        tapping = StartTask(Tapping(pause, isAnnounced: familiarity != Familiarity.KnownWay));
    }

    /// <summary>The finger taps what it points at, as the player wants it.</summary>
    public void TapOnce()
    {
        if (IsOnLit)
            StartTask(Tap(FingerObject.Position.AsVector2()));
    }

    /// <summary>Where something in the middle of the screen hides least of what is to be seen and tapped.</summary>
    /// <param name="size">Its own.</param>
    /// <param name="heights">The places that it can take, the dearest first.</param>
    public float FreeHeight(Vector2 size, IEnumerable<float> heights) => new ScreenGround(Node).FreeHeight(size, heights);

    /// <summary>The place lies within the light, of which a house or a small button takes only a part.</summary>
    public bool IsLit(Vector2 place) => QuadHint.Reaches(place) || CircleHint.Reaches(place);

    /// <summary>Shows him who taps elsewhere what is lit.</summary>
    public void CallToLight()
    {
        if (FingerObject.Active)
            Call.CloseIn(Hand.Active ? FingerObject.Position : Light.Node.Position);
    }

    public void RestFinger()
    {
        tapping?.Stop();
        tapping = null;
        ShowClock(0);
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

    private IEnumerator<Wait> Tapping(PlayerPause pause, bool isAnnounced)
    {
        while (true)
        {
            yield return Wait.Until(() =>
            {
                ShowClock(pause.Share);
                return pause.IsOver && DialogObject is not { IsRead: false } && IsOnLit;
            });
            if (isAnnounced)
            {
                CallToLight();
                yield return Wait.RealSeconds(BeforeTap);
                if (!pause.IsOver || !IsOnLit)
                    continue;
            }

            HasTapped = true;
            tappedAt = Time.RealNow;
            var place = FingerObject.Position.AsVector2();
            tappedButton = Bounds.Below(HitTest.At(place)!, Node);
            yield return Wait.For(Tap(place));
            yield return Wait.RealSeconds(AfterTap);
        }
    }

    private void ShowClock(double share)
    {
        QuadHint.Clock?.FillAmount = (float)share;
        CircleHint.Clock?.FillAmount = (float)share;
    }

    /// <summary>Whoever stops it must not leave the finger on the screen: it would be one of two in all that the player does from then on.</summary>
    private static IEnumerator<Wait> Tap(Vector2 place)
    {
        var end = TouchPhase.Cancelled;
        InputQueue.Post(new TouchEvent(PlayerActivity.GuidesFinger, TouchPhase.Began, place));
        try
        {
            yield return Wait.Frame;
            end = TouchPhase.Ended;
        }
        finally
        {
            InputQueue.Post(new TouchEvent(PlayerActivity.GuidesFinger, end, place));
        }
    }

    private IEnumerator<Wait> RunActions()
    {
        var isBroken = false;
        var step = 0;
        while (step < ActionList.Length && !isBroken)
        {
            var action = running = ActionList[step];
            action.Init(this);
            action.Show();
            while (!action.Done && !action.Break && !action.IsTakenBack)
                yield return Wait.Frame;
            action.Hide();
            action.RecoverObject();
            isBroken = action.Break;
            step = action.IsTakenBack ? Math.Max(step - 1, 0) : step + 1;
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
        if (running is not { IsStrayed: true })
            yield break;
        if (!running.HasGoneBack)
            TutorialSystem.Instance.BeginAgain(PageName);
        else if (ComesBack || TutorialSystem.Instance.Runs(PageName))
            TutorialSystem.Instance.LeadOn(PageName);
    }
}
