using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>Presents a newly unlocked feature. After a click, its icon flies to the feature's button, and the next feature follows.</summary>
public sealed class FuncOpenUI : PopupPage
{
    private const float FlightSeconds = 0.6f;
    private const float ButtonScale = 0.4f;

    public Node ColliderBackground;

    /// <summary>
    /// Contains all parts of the page except the icon of the new feature. These parts fade out while the icon flies to the feature's button.
    /// </summary>
    public Widget Stage;

    public Node Sign;
    public Sprite Icon;
    public Label FuncName;
    public Label Description;

    private Vector3 home;
    private Vector3? target;
    private bool isFlying;

    private MenuHelper.FuncOpenWrapper Opened => (MenuHelper.FuncOpenWrapper)InitialData!;

    protected override void _init_()
    {
        home = Sign.LocalPosition;
        LeaveBy(ColliderBackground);
    }

    protected override void _prepare_()
    {
        var row = FunctionOpenFunctionTable.Instance.find(row => row.Type == Opened.Type)!;
        Icon.SpriteName = row.IconPath;
        FuncName.Text = Util._T(row.Name);
        Description.Text = Util._T(row.Name + "_DESC");
        Sign.LocalPosition = home;
        Sign.LocalScale = Vector3.One;
        Stage.Alpha = 1;
        target = null;
        isFlying = false;
        Audio.Play("FeatureOpened");
    }

    protected override void Follow(Following on) =>
        on.Hear<MenuHelper.FuncOpenPosWrapper>(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_RSP, button => target = Sign.Parent!.ToLocal(button.Place));

    protected override void Leave()
    {
        if (isFlying)
            return;
        isFlying = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_REQ, Opened);
        Tween.Fade(Stage, 0, FlightSeconds / 2).InRealTime();
        Tween.Scale(Sign, new Vector3(target == null ? 0 : ButtonScale), FlightSeconds).InRealTime();
        Tween.Move(Sign, target ?? home, FlightSeconds, local: true).Ease(Easing.InOutQuad).InRealTime().Then(Arrive);
    }

    private void Arrive()
    {
        var pages = MenuManager.Instance;
        var features = Player.FuncOpenData;
        base.Leave();
        pages.sendEvent(Const.UIEvents.EVENT_UNLOCK_FUNC, Opened);

        // Remove the feature from the queue of announcements. Usually the feature's button does this, but some features have no button.
        if (features.PeekWaitOpenFunc() == Opened.Type)
            features.DequeueWaitOpenList();
        if (target is { } place)
            EffectPool.Play("Feature/Arrive", Sign.Parent, place);
        pages.sendEvent(Const.UIEvents.EVENT_SHOW_FUNC_OPEN);
    }
}
