using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.World;

namespace Hufu.Pages.Maps;

/// <summary>The strategic map. It opens automatically when the world's camera rises to its highest level. Clouds cover the change.</summary>
public sealed class WorldMapUI : PopupPage
{
    private const string CLOUD_IN_ANIM_NAME = "world_map_cloud_in";
    private const string CLOUD_IDLE_ANIM_NAME = "world_map_cloud_idle";
    private const string SHOW_ANIM_NAME = "world_map_in";
    private const string CloudSound = "2061";

    /// <summary>
    /// The map with its dark background. Clouds cover the screen whenever the map appears or disappears, so that the player doesn't see the sudden
    /// change.
    /// </summary>
    public Node MaskBg;

    public MapView BackgroundTransform;
    public RealmSigns Signs;

    /// <summary>Parent of all buttons.</summary>
    public Node Controls;

    public Button CloseButton;
    public Node MoveHint;
    public MapTab[] SelectTabs;
    public WorldMapCityList CityList;
    public WorldMapForceList ForceList;
    public WorldMapMoveInfo MoveInfo;

    private readonly Following gestures = new();
    private bool isStale;

    public void ChangeShowType(MapShowType type)
    {
        if (type == MapShowType.UNOPEN)
        {
            Tip.Say("LOC_UI_COMMON_LOCKED");
            return;
        }

        foreach (var (place, tab) in SelectTabs.Index())
            tab.Show(place == (int)type);
        Signs.ShowLayer(type);
    }

    /// <summary>Zooms in and centers the map on a city, even if the map's edge becomes visible.</summary>
    public void FocusOnCity(int cityId)
    {
        BackgroundTransform.Zoom = MapView.SCALE_MAX;
        if (Signs.Find(cityId) is { } sign)
            BackgroundTransform.Node.LocalPosition = -sign.Node.LocalPosition * MapView.SCALE_MAX;
    }

    protected override void _init_()
    {
        setCustomTransition(TRANSITION_SHOW, Appear);
        setCustomTransition(TRANSITION_HIDE, ended => playAnimationTransition("@" + SHOW_ANIM_NAME, () => StartTask(WaitBehindClouds(ended))));
        LeaveBy(CloseButton.Node);
        foreach (var (place, tab) in SelectTabs.Index())
            Events.Of(tab).Click.Set(() => ChangeShowType((MapShowType)place));
        CityList.ToggleButton.Click.Set(() => CityList.Toggle(Signs.IsMoveToCity));
        ForceList.ToggleButton.Click.Set(() => ForceList.Toggle(Signs.IsMoveToCity));
        BackgroundTransform.Zoomed = () => Signs.UpdateCitySpriteSize(BackgroundTransform.Zoom);
        ChangeShowType(MapShowType.CITY);
        StartTask(Signs.Create());
    }

    protected override void _release() => Signs.ForceMap.Release();

    protected override void _prepare_()
    {
        AudioManager.Instance.EnterAudioBus(AudioBus.MAP);
        if (InitialData is bool isMoveToCity)
            Signs.IsMoveToCity = isMoveToCity;
        MaskBg.Active = false;
        CloseAllObject();
    }

    protected override void _showEnd()
    {
        LayOut();
        Controls.Active = true;
        MoveHint.Active = Signs.IsMoveToCity;
    }

    /// <summary>Called whenever the map is closed. Moves the world's camera down again.</summary>
    protected override void _submit_()
    {
        gestures.End();
        CloseAllObject();
        AudioManager.Instance.LeaveAudioBus(AudioBus.MAP);
        if (WorldCameraController.Instance is not { IsAtTop: true } camera)
            return;
        camera.WorldCameraMode = CameraMode.DRAG_MODE;
        camera.backToPrevLevel();
        if (WorldManager.Player is { IsMoving: true, IsPause: false })
            camera.WorldCameraMode = CameraMode.FOLLOW_PLAYER;
    }

    protected override void Follow(Following on)
    {
        var world = WorldData.Instance;
        on.Hear([world.OnWorldWarChanged, world.OnCityChanged, world.OnAllCityForceChanged, Player.OnCampCityChanged], () => isStale = true);
        on.Hear(Const.UIEvents.EVENT_WORLD_MAP_FOCUS_ON_CITY, args => FocusOnCity((args as MenuHelper.IntArgs)?.Value ?? 0));
        isStale = true;
    }

    protected override void FollowAlways(Following on)
    {
        if (WorldCameraController.Instance is { } camera)
            on.Hear(camera.ChangeLevelBegin, ChangeLevelBegin);
    }

    protected override void OnUpdate()
    {
        if (!IsShowed || !MaskBg.Active)
            return;
        if (isStale)
            Signs.Refresh();
        isStale = false;
        if (PageStatus != Status.SHOW || WorldManager.Player is not { } avatar || avatar.IsMoving == MoveInfo.IsShowed)
            return;
        if (avatar.IsMoving)
            MoveInfo.Show();
        else
            MoveInfo.Hide();
    }

    /// <summary>
    /// Opens the map when the camera moves up to its highest level. If the player zoomed out, the map shows the area that the camera was looking at.
    /// Otherwise, for example after a click on a button, the map shows the whole world.
    /// </summary>
    private void ChangeLevelBegin(bool triggerBySelf, bool isMoveToCity)
    {
        if (WorldCameraController.Instance is not { IsAtTop: true } camera)
            return;
        BackgroundTransform.Zoom = triggerBySelf ? MapView.SCALE_MAX : 1;
        BackgroundTransform.ClampPosition(triggerBySelf ? -MapProjection.GetPositionWithinEdges(camera.SeenGround()) * MapView.SCALE_MAX : Vector3.Zero);
        MenuManager.Instance.showPage(PageName, isMoveToCity);
    }

    private void Appear(Action ended) => playAnimationTransition(CLOUD_IN_ANIM_NAME, () =>
    {
        Audio.Play(CloudSound);
        LayOut();
        playAnimationTransition(SHOW_ANIM_NAME, ended);
    });

    private void LayOut()
    {
        if (MaskBg.Active)
            return;
        MaskBg.Active = true;
        Signs.Refresh();
        BackgroundTransform.FollowGestures(gestures, isHeld: () => CityList.IsShowed
            || MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CITY_DETAIL) || MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CITY_INFO));
    }

    private IEnumerator<Wait> WaitBehindClouds(Action ended)
    {
        MaskBg.Active = false;
        UIAnimationController.Get(Node).play(CLOUD_IDLE_ANIM_NAME, null);
        do
            yield return Wait.Frame;
        while (TerrainStreamManager.Instance is { ShouldStreaming: true, IsAllBlockLoaded: false });
        yield return Wait.Frame;
        playAnimationTransition("@" + CLOUD_IN_ANIM_NAME, () =>
        {
            Audio.Play(CloudSound);
            ended();
        });
    }

    private void CloseAllObject()
    {
        CityList.Hide();
        ForceList.Hide();
        MoveInfo.Hide();
        Controls.Active = false;
    }
}
