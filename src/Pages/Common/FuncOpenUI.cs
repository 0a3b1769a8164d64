using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>
/// Presents a feature that has opened. On a tap its sign flies to the place of its button, and the next feature follows. What the
/// player has read on the page of his new level flies by itself, and so does what opens while the guide speaks of something else.
/// </summary>
public sealed class FuncOpenUI : PopupPage
{
    private const float FlightSeconds = 0.6f;
    private const float SecondsForName = 0.8f;
    private const float ButtonScale = 0.4f;

    public Node ColliderBackground;

    /// <summary>All but the sign.</summary>
    public Widget Stage;

    /// <summary>Where the sign stands until it flies.</summary>
    public Node Place;
    public Node Sign;
    public Sprite Icon;

    /// <summary>Says what it is where the stage isn't shown.</summary>
    public Label SignName;

    /// <summary>
    /// A sign that passes by over a page stands in its head, so that the page can be read. From there it flies nowhere: its button can't be seen.
    /// </summary>
    public Widget Head;
    public Node HeadPlace;
    public Label HeadName;

    public Label FuncName;
    public Label Description;

    private Vector3 home;
    private Vector3? target;
    private bool isFlying;
    private bool isInHead;

    public override bool IsPassing => TutorialSystem.Instance.IsUnderWay || Player.FuncOpenData.IsTold(Opened.Type);

    private MenuHelper.FuncOpenWrapper Opened => (MenuHelper.FuncOpenWrapper)InitialData!;

    protected override void _init_()
    {
        home = Place.LocalPosition;
        LeaveBy(ColliderBackground);
    }

    protected override void _prepare_()
    {
        var row = FunctionOpenFunctionTable.Instance.find(row => row.Type == Opened.Type)!;
        Icon.SpriteName = row.IconPath;
        FuncName.Text = Util._T(row.Name);
        Description.Text = Util._T(row.Name + "_DESC");
        isInHead = IsPassing && ScreenChange.OpenPages.Any();
        SignName.Text = IsPassing && !isInHead ? FuncName.Text : "";
        HeadName.Text = FuncName.Text;
        Place.LocalPosition = isInHead ? HeadPlace.LocalPosition : home;
        Place.LocalScale = new Vector3(isInHead ? ButtonScale : 1);
        Sign.LocalPosition = default;
        Sign.LocalScale = Vector3.One;
        Stage.Alpha = IsPassing ? 0 : 1;
        Head.Alpha = isInHead ? 1 : 0;
        target = null;
        isFlying = false;
        Audio.Play("FeatureOpened");
    }

    protected override void _showEnd()
    {
        if (IsPassing)
            StartTask(PassBy(Visit));
    }

    private IEnumerator<Wait> PassBy(int visit)
    {
        yield return Wait.RealSeconds(SecondsForName);
        if (visit == Visit)
            Leave();
    }

    protected override void Follow(Following on) =>
        on.Hear<MenuHelper.FuncOpenPosWrapper>(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_RSP, button => target = isInHead ? null : Place.ToLocal(button.Place));

    protected override void Leave()
    {
        if (isFlying)
            return;
        isFlying = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_REQ, Opened);
        Tween.Fade(Stage, 0, FlightSeconds / 2).InRealTime();
        Tween.Fade(Head, 0, FlightSeconds).InRealTime();
        Tween.Scale(Sign, new Vector3(target == null ? 0 : ButtonScale), FlightSeconds).InRealTime();
        Tween.Move(Sign, target ?? default, FlightSeconds, local: true).Ease(Easing.InOutQuad).InRealTime().Then(Arrive);
    }

    private void Arrive()
    {
        var pages = MenuManager.Instance;
        var features = Player.FuncOpenData;
        base.Leave();
        pages.sendEvent(Const.UIEvents.EVENT_UNLOCK_FUNC, Opened);

        // A feature without a button has nobody who takes it off the queue.
        if (features.PeekWaitOpenFunc() == Opened.Type)
            features.DequeueWaitOpenList();
        if (target is { } place)
            EffectPool.Play("Feature/Arrive", Place, place);
        pages.sendEvent(Const.UIEvents.EVENT_SHOW_FUNC_OPEN);
    }
}
