using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>
/// Controls the camera of a town. The camera flies into the town, then towards each building that the player enters, and back afterwards. Between
/// flights, the player can pan it.
/// </summary>
public sealed class CityController : GoSingleton<CityController>, IVisitedCity
{
    private const float FlightSeconds = 1.5f;

    /// <summary>
    /// A swipe moves the camera sideways. PanSpeed is the camera's movement for each unit that the finger moves. PanReach is how far the camera can
    /// move from its normal position.
    /// </summary>
    private const float PanSpeed = 0.08f;
    private const float PanReach = 40;

    /// <summary>
    /// After a swipe, the camera glides to its target. In each frame, it moves by this fraction of the remaining distance. When the distance is less
    /// than <see cref="NearEnough"/>, the camera jumps to the target and stops.
    /// </summary>
    private const float Drift = 0.2f;
    private const float NearEnough = 0.03f;

    public AdditiveSceneRenderSetting Settings;
    public CityEntity City;
    public Camera CityCamera;

    private int cityId;
    private Vector3 overview;
    private Quaternion overviewTurn;
    private Vector3 target;
    private Node? fireworks;

    /// <summary>Whether the camera is flying.</summary>
    public bool IsMoving { get; private set; }

    IReadOnlyList<CityBuildingType> IVisitedCity.Buildings => Array.ConvertAll(City.Buildings, static building => building.BuildingType);

    private Node Eye => CityCamera.Node;

    /// <summary>Builds the town and places the camera for the opening flight.</summary>
    /// <param name="isAtStart">True to place the camera at the start of the flight, false to place it at the end.</param>
    public void init(WorldCityCityData city, TownModels models, bool isAtStart = true)
    {
        City.Build(models);
        var poses = WorldCityCameraSettingTable.Instance.findById(city.CameraSetting)!;
        overview = new Vector3(poses.EndPosition);
        overviewTurn = Turns.FromDegrees(new Vector3(poses.EndRotation));
        (Eye.Position, Eye.Rotation) =
            isAtStart ? (new Vector3(poses.StartPosition), Turns.FromDegrees(new Vector3(poses.StartRotation))) : (overview, overviewTurn);
        cityId = city.ID;
        target = Eye.Position;
    }

    public void EnterCity()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOW_CITYNAMESFX);
        Fly(overview, overviewTurn, FlightSeconds, OnEnterCity);
        PlayBanquetSfx();
    }

    /// <summary>
    /// Moves the camera halfway to a building, then calls <paramref name="arrived"/>. Does nothing if the camera is already moving.
    /// </summary>
    public void EnterBuilding(CityBuildingType building, Action arrived)
    {
        if (IsMoving)
            return;
        var way = City.Buildings[(int)building].Node.Position - Eye.Position;
        Fly(Eye.Position + way / 2, Turns.Towards(way), FlightSeconds, arrived);
        Audio.Play(Const.SoundEffect.CAMP_STEP);
    }

    public void BackToCity()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_UPDATE_CITY_BTN);
        Fly(overview, overviewTurn, FlightSeconds, OnBackToCity);
        Audio.Play(Const.SoundEffect.CAMP_STEP);
        PlayBanquetSfx();
    }

    protected override void _init()
    {
        CityCamera.Layers = Layers.Mask(Const.LAYER_TOWN);
        IVisitedCity.Current = this;
        Gestures.World.Swipe += OnSwipe;
    }

    protected override void _release()
    {
        Gestures.World.Swipe -= OnSwipe;
        IVisitedCity.Current = null;
        fireworks.Alive()?.Destroy();
    }

    protected override void OnUpdate()
    {
        if (!IsMoving && Eye.Position != target)
            Eye.Position = Vector3.Distance(Eye.Position, target) < NearEnough ? target : Vector3.Lerp(Eye.Position, target, Drift);
    }

    private void Fly(Vector3 to, Quaternion turn, float seconds, Action arrived)
    {
        IsMoving = true;
        target = to;
        Tween.StopAll(Eye);
        Tween.Rotate(Eye, turn, seconds).Ease(Easing.InOutQuad).InRealTime();
        Tween.Move(Eye, to, seconds).Ease(Easing.InOutQuad).InRealTime().Then(() =>
        {
            IsMoving = false;
            arrived();
        });
    }

    private void OnEnterCity() => WorldEventCenter.Instance.TriggerEvent(WorldEventType.WORLD_EVENT_ENTER_CITY, cityId);

    private void OnBackToCity()
    {
        WorldEventCenter.Instance.TriggerEvent(WorldEventType.WORLD_EVENT_BACK_TO_CITY, cityId);
        Guiding.Tell(Const.Menu.PAGE_CITY, Const.TutorialGuide.EVENT_CITY_CLICK_ENTER_CITY_HALL);
    }

    private void OnSwipe(Gesture swipe)
    {
        if (IsMoving || swipe.DeltaTime <= 0)
            return;
        var next = target - CityCamera.Right * (swipe.DeltaPosition.X * PanSpeed * Time.RealDelta / swipe.DeltaTime);
        if (Vector3.Distance(next, overview) < PanReach)
            target = next;
    }

    /// <summary>
    /// Plays fireworks if the player has reached a new rank that is celebrated with a banquet. Each rank has its fireworks only once.
    /// </summary>
    private void PlayBanquetSfx()
    {
        if (!Player.TakeBanquetSfx())
            return;
        if (TutorialSystem.Instance.GetData(Const.Menu.PAGE_CITY, Const.TutorialGuide.DATA_CITY_UI_HINT_PARENT) is { } sky)
        {
            fireworks.Alive()?.Destroy();
            WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_BANQUET, sky, sky.Get<Panel>(), ref fireworks);
        }

        Audio.Play(Const.SoundEffect.BANQUET);
    }
}
