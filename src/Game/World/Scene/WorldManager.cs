using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>
/// Manages the world's scene: creates the cities and the player's figure, handles taps, and starts and stops the traffic on the roads.
/// </summary>
public sealed partial class WorldManager : WorldPart<WorldManager>
{
    /// <summary>The point where the four regions of the map meet. Each region has its own music.</summary>
    private static readonly Vector2 musicCenter = new(2500, 2500);

    /// <summary>
    /// Rotation of all cities. One corner of the city walls faces the camera, and the gate is in the wall to the left of this corner.
    /// </summary>
    private static readonly Quaternion cityTurn = Turns.FromDegrees(new Vector3(0, 207, 0));

    private readonly Dictionary<int, WorldCity> cities = [];
    private readonly NetRestoreHandler restoreHandler = new("WorldManager");
    private WorldPlayerNew? avatar;

    /// <summary>The player's figure; null while no world is loaded.</summary>
    public static WorldPlayerNew? Player => Instance?.avatar;

    public WorldCarts Carts => Node.Get<WorldCarts>()!;

    /// <summary>
    /// Creates the cities, the player's figure and the figures of other travellers. The travellers start to move when the whole scene is loaded.
    /// </summary>
    public void Init()
    {
        LevelLoader.onLevelLoaded += OnLevelLoaded;
        avatar = WorldFigures.Place("Character/WorldPlayer1New", Node, "Player", Const.LAYER_PLAYER, isMounted: true).Node.Add<WorldPlayerNew>();
        foreach (var row in WorldCityCityTable.Instance)
            Place(row);
        WorldNamePanel.Instance?.InitAllCityNames(OnClickCity);
        WorldStrangers.Instance!.ResetOnlinePool();
        Listen();
        avatar.Restore();
        Carts.Restore(PlayerData.Instance.WorldAgentCache as CacheData);
        restoreHandler.RestoreRequested += static handler =>
        {
            WorldScene.Refresh();
            handler.MarkAsDone();
        };
        NetManager.Instance.addRestoreHandler(restoreHandler);
    }

    /// <summary>Starts the traffic on the roads, and requests the data for the labels.</summary>
    public void OnLevelLoaded()
    {
        LevelLoader.onLevelLoaded -= OnLevelLoaded;
        Carts.Begin();
        WorldStrangers.Instance!.Begin();
        WorldNamePanel.Instance?.AskServer();
    }

    /// <summary>
    /// Subscribes to the current <see cref="WorldData"/>, and updates all cities and wars. Call this again after a reconnect, which replaces <see
    /// cref="WorldData"/>.
    /// </summary>
    public void Listen()
    {
        StartFollowing();
        ShowCities();
        ShowWars();
    }

    /// <summary>Call this before the scene is left. Ends all subscriptions, and stores the positions of the traders' carts.</summary>
    public void Release()
    {
        LetGo();
        WorldStrangers.Instance?.End();
        var isInitialized = avatar != null;
        if (!isInitialized)
            return;
        var left = PlayerData.Instance.WorldAgentCache as CacheData ?? new CacheData();
        Carts.Save(left);
        PlayerData.Instance.WorldAgentCache = left;
    }

    public WorldCity? GetCity(int cityId) => cities.GetValueOrDefault(cityId);

    /// <summary>Returns the music for the region of the map where the player's figure is.</summary>
    public string GetInitWorldBgm() => MusicAt(avatar!.Position);

    internal static string MusicAt(Vector3 place) => (place.X > musicCenter.X, place.Z > musicCenter.Y) switch
    {
        (true, true) => Const.BGM.BGM_NORTHEAST_WORLD,
        (true, false) => Const.BGM.BGM_SOUTHEAST_WORLD,
        (false, true) => Const.BGM.BGM_NORTHWEST_WORLD,
        (false, false) => Const.BGM.BGM_SOUTHWEST_WORLD,
    };

    /// <summary>Moves the camera to a city and opens its page.</summary>
    public void OnClickCity(int cityId)
    {
        MenuHelper.FoldLowerMenu();
        if (GetCity(cityId) is { } city)
            WorldCameraController.Instance?.MoveToPosition(city.Node.Position, () => MenuHelper.ShowCityOperationPage(cityId));
    }

    /// <summary>
    /// Shows a city as under attack if there is a war over the city or if teams are attacking it. Asks the server whether there are such teams.
    /// </summary>
    public void UpdateCityHitFx(int cityId)
    {
        if (World.WorldWars.Values.Any(war => war is { IsBetweenCities: true, StartLeftTime: < 1 } && war.City2 == cityId))
        {
            GetCity(cityId)?.IsAttacked = true;
            return;
        }

        var question = new CSBorderTroops { CityId = (uint)cityId, IsAttack = true };
        NetHelper.send(NetRpc.Create(MessageId.CSBorderTroops, question, (NetMessage answer) =>
        {
            if (!IsDestroyed && answer.Error == Protocol.ErrorCode.NoError)
                GetCity(cityId)?.IsAttacked = answer.GetData<SCBorderTroops>()?.OffensiveTroops.Count > 0;
        }));
    }

    protected override void _init() => Gestures.World.Tap += OnTap;

    protected override void _release()
    {
        Gestures.World.Tap -= OnTap;
        LetGo();
    }

    protected override void Follow(Following on)
    {
        on.Hear(World.OnAllCityForceChanged, ShowCities);
        on.Hear(World.OnWorldWarChanged, ShowWars);
        on.Hear(World.OnCityChanged, ShowCity);
        on.Hear(World.CityDurabilityChanged, ShowCity);
    }

    private void LetGo()
    {
        LevelLoader.onLevelLoaded -= OnLevelLoaded;
        NetManager.Instance.removeRestoreHandler(restoreHandler);
        StopFollowing();
    }

    private void Place(WorldCityCityData row)
    {
        if (WorldPathManager.Instance?.GetWaypoint(row.Waypoint) is not { } waypoint)
            return;
        var node = new Node($"City{row.ID}", Node) { LocalPosition = waypoint.Position, LocalRotation = cityTurn, Layer = Const.LAYER_CITIES };
        cities[row.ID] = node.Add(new WorldCity { Id = row.ID });
    }

    private void ShowCities()
    {
        foreach (var (id, city) in cities)
            city.Show(World.Cities.GetValueOrDefault(id));
    }

    private void ShowCity(LocalCityData city)
    {
        if (city.BaseCityData is { } row)
            GetCity(row.ID)?.Show(city);
    }

    private static void OnTap(Gesture tap)
    {
        if (Camera.Main is not { } camera || camera != WorldCameraController.Instance?.WorldCamera)
            return;
        var ray = camera.RayAt(tap.Position);
        var figure = Pickable.Find(ray)?.Node.GetInParents<WorldAgent>();
        if (figure?.UserData is LocalWorldWarData war)
        {
            MenuHelper.AskForWorldWarPage(war.UID);
            return;
        }

        if (figure != null && WorldStrangers.OnClick(figure))
            return;
        if (Pickable.Find(ray, WorldClickOperationManager.ThingLayers)?.Node is { } hit
            && (hit.Get<WorldCity>() ?? hit.Get<WorldMonster>() ?? (Component?)hit.Get<WorldResource>()) is { } thing)
        {
            WorldClickOperationManager.OnWorldObjectClick(() => WorldClickOperationManager.Choose(thing));
        }
    }

    /// <summary>
    /// Stores the routes and positions of the traders' carts when the player leaves the world. When the player returns, the carts continue from
    /// there.
    /// </summary>
    public sealed class CacheData
    {
        public SnapshootData? barrow;
        public List<SnapshootData> carts = [];
    }
}
