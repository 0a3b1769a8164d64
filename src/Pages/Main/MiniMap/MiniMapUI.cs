using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Main;

/// <summary>The small map of the world, with the currencies and buttons beside it.</summary>
public sealed class MiniMapUI : MenuPanel
{
    public MiniMapUIMap Map;
    public MiniMapMenu Menu;
    public CityBanner Banner;
    public CurrencyUpdate MoneyUpdate;

    /// <summary>The map itself. A tap opens the map of the whole world.</summary>
    public Button MapButton;

    /// <summary>Moves the camera back to the player's figure.</summary>
    public Button PlayerButton;

    public Button SettingButton;
    public MainButton FindMonster;

    protected override void _init_()
    {
        MapButton.Click.Set(OnClickMapButton);
        PlayerButton.Click.Set(OnClickPlayerButton);
        Door.Lead(SettingButton, PAGE_SETTINGS);
        Door.To(FindMonster, PAGE_WORLD_SEARCH, () =>
        {
            this.TellGuide(CHAPTER_FORCERESOURCE_MAIN_UI);
            MenuManager.Instance.showPage(PAGE_WORLD_SEARCH);
        });
        Menu.LeadDoors();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(CHAPTER_FORCERESOURCE_MAIN_UI, FindMonster);
        Menu.RegisterWithTutorial();
    }

    protected override void _release() => Map.MapForce.Release();

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.TIPS_MINIUI_EVENT, RefreshFindMonsterTips);
        RefreshFindMonsterTips();
    }

    protected override void FollowAlways(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_MAIN_INIT_MAP, InitMap);
        on.Hear(Const.UIEvents.EVENT_SHOW_FIND_MONSTER_TIPS, RefreshFindMonsterTips);
        Banner.Follow(on);
        Menu.FollowAlways(on);
    }

    private static void OnClickMapButton() => Util.EnterWorld(static () =>
    {
        if (WorldCameraController.Instance is not { } camera)
            return;
        camera.WorldCameraMode = CameraMode.DRAG_MODE;
        camera.moveToTop(triggerBySelf: false);
    });

    /// <summary>
    /// Moves the camera to the player's figure. If the figure is moving, the camera then follows it until the next tap on this button. If the figure
    /// is in a city, the city's page opens.
    /// </summary>
    private static void OnClickPlayerButton()
    {
        if (WorldCameraController.Instance is not { } camera || WorldManager.Player is not { } figure)
            return;
        if (camera.WorldCameraMode == CameraMode.FOLLOW_PLAYER)
        {
            camera.WorldCameraMode = CameraMode.DRAG_MODE;
            return;
        }

        Util.MoveToTargetPosition(figure.Position, () =>
        {
            var city = Player.CurrentCityId;
            if (figure.IsMoving)
                camera.WorldCameraMode = CameraMode.FOLLOW_PLAYER;
            else if (city > 0)
                MenuHelper.ShowCityOperationPage(city, Player.IsShowCitysfx == city);
        });
    }

    /// <summary>
    /// Called when this page has opened. Unfolds the menu beside the map, unless the player is still in the tutorial. The main screen also sends an
    /// event that unfolds all menus, but this page can miss the event while it is loading.
    /// </summary>
    private void InitMap()
    {
        if (TutorialSystem.Instance.IsCompleteNewGuide())
            Menu.ShowMenuButtons(immediately: true);
    }

    private void RefreshFindMonsterTips() => FindMonster.HasNews = UIUpdateTips.Instance.uiTipsFindMonster.GetHeroChallengeTips();
}
