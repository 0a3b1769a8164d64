/*
 * Wires the controls beside the small map to pages and to the world camera, and keeps two red dots
 * current. Button handlers are set once in the initialization step, while the dots are refreshed
 * through the event subscription. The two camera handlers keep no state of their own: the camera's
 * mode alone decides whether a tap starts or ends following.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Main;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>The small map of the world with the currencies and the entries beside it.</summary>
public sealed class MiniMapUI : MenuPanel
{
    public MiniMapUIMap Map;
    public CurrencyUpdate MoneyUpdate;

    /// <summary>The map itself: to the whole world.</summary>
    public Button MapButton;

    /// <summary>Back to where the player's figure is.</summary>
    public Button PlayerButton;

    public Button SettingButton;
    public MainButton FindMonster;
    public MainButton FuLiButton;
    public MainButton ActivityButton;
    public MainButton RankButton;
    public MainButton AssistantButton;

    protected override void _init_()
    {
        MapButton.Click.Set(ShowWorld);
        PlayerButton.Click.Set(FindPlayer);
        Door.Lead(SettingButton, "PageSettings");
        Door.Lead(FindMonster, "PageWorldSearch");
        Door.Lead(ActivityButton, "PageActivityPanelUI");
        Door.Lead(RankButton, "PageRankPanelUI");
        Door.Lead(AssistantButton, "PageWorldWarList");
        // Needs its own handler because the page opens only if the welfare function can be
        // entered.
        Door.To(FuLiButton, "PageFuLi", static () =>
        {
            if (Util.TryEnterFunc(FunctionType.WELFARE))
                MenuManager.Instance.showPage("PageFuLi");
        });
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.TIPS_MINIUI_EVENT, ShowPoints);
        // The event reports only later changes, so the dots are first set here.
        ShowPoints();
    }

    private static void ShowWorld()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_WORLD);
        if (WorldCameraController.Instance is not { } camera)
            return;
        camera.WorldCameraMode = CameraMode.DRAG_MODE;
        camera.moveToTop(triggerBySelf: false);
    }

    /// <summary>Follows the player's figure on its way, or opens the city where it stands. A second tap lets go of it.</summary>
    private static void FindPlayer()
    {
        if (WorldCameraController.Instance is not { } camera || WorldManager.Player is not { } figure)
            return;
        // Must be read before the next line overwrites the mode. If the mode was FOLLOW_PLAYER,
        // the tap only switches to DRAG_MODE, and the camera isn't moved.
        var isFollowing = camera.WorldCameraMode == CameraMode.FOLLOW_PLAYER;
        camera.WorldCameraMode = CameraMode.DRAG_MODE;
        if (isFollowing)
            return;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_WORLD);
        camera.MoveToPosition(figure.Position, () =>
        {
            // City and movement are read when the callback runs, not at the tap. Movement takes
            // precedence over the city; a figure standing still with city 0 leaves the camera in
            // DRAG_MODE and opens nothing.
            var city = PlayerData.Instance.CurrentCityId;
            if (figure.IsMoving)
                camera.WorldCameraMode = CameraMode.FOLLOW_PLAYER;
            else if (city > 0)
                MenuHelper.ShowCityOperationPage(city, PlayerData.Instance.IsShowCitysfx == city);
        });
    }

    private void ShowPoints()
    {
        FindMonster.HasNews = UIUpdateTips.Instance.uiTipsFindMonster.GetHeroChallengeTips();
        FuLiButton.HasNews = UIUpdateTips.Instance.uiTipsFuLi.GetFuLiMiniTips();
    }
}
