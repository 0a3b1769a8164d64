using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The middle of the world's scene: its cities and the player's figure.</summary>
public sealed class WorldManager : GoSingleton<WorldManager>
{
    /// <summary>Where the four parts of the map meet that have music of their own.</summary>
    private static readonly Vector2 musicCenter = new(2500, 2500);

    /// <summary>Cities show a corner to the south, with the gate to the left of it.</summary>
    private static readonly Quaternion cityTurn = Turns.FromDegrees(new Vector3(0, 207, 0));

    private readonly Dictionary<int, WorldCity> cities = [];
    private readonly List<Hit> hits = [];
    private readonly NetRestoreHandler restoreHandler = new("WorldManager");
    private WorldPlayerNew? avatar;
    private WorldData? world;

    /// <summary>The player's figure; there is none while no world is loaded.</summary>
    public static WorldPlayerNew? Player => Instance?.avatar;

    /// <summary>Fills the scene with what the models know.</summary>
    public void Init()
    {
        avatar = WorldFigures.Place("Character/WorldPlayer1New", Node, "Player", Const.LAYER_PLAYER, isMounted: true).Node.Add<WorldPlayerNew>();
        foreach (var row in WorldCityCityTable.Instance)
            Place(row);
        WorldNamePanel.Instance?.InitAllCityNames(OnClickCity);
        Listen();
        avatar.Restore();
        restoreHandler.RestoreRequested += static handler =>
        {
            WorldScene.Refresh();
            handler.MarkAsDone();
        };
        NetManager.Instance.addRestoreHandler(restoreHandler);
    }

    /// <summary>Follows the current model, which is a new one after a lost connection.</summary>
    public void Listen()
    {
        Forget();
        world = WorldData.Instance;
        world.OnAllCityForceChanged.Add(ShowCities);
        world.OnCityChanged.Add(ShowCity);
        ShowCities();
    }

    /// <summary>Lets go of the models before the scene is left.</summary>
    public void Release()
    {
        NetManager.Instance.removeRestoreHandler(restoreHandler);
        Forget();
    }

    /// <summary>The music of the part of the map in which the player's figure is.</summary>
    public string GetInitWorldBgm() => MusicAt(avatar!.Position);

    internal static string MusicAt(Vector3 place) => (place.X > musicCenter.X, place.Z > musicCenter.Y) switch
    {
        (true, true) => Const.BGM.BGM_NORTHEAST_WORLD,
        (true, false) => Const.BGM.BGM_SOUTHEAST_WORLD,
        (false, true) => Const.BGM.BGM_NORTHWEST_WORLD,
        (false, false) => Const.BGM.BGM_SOUTHWEST_WORLD,
    };

    /// <summary>Looks at a city and opens what can be done there.</summary>
    public void OnClickCity(int cityId)
    {
        MenuManager.Instance.sendEvent(
            Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent("BottomRightGridH", "", immediately: false));
        if (cities.TryGetValue(cityId, out var city))
            WorldCameraController.Instance?.MoveToPosition(city.Node.Position, () => MenuHelper.ShowCityOperationPage(cityId));
    }

    protected override void _init() => Gestures.World.Tap += OnTap;

    protected override void _release()
    {
        Gestures.World.Tap -= OnTap;
        Release();
    }

    private void Forget()
    {
        world?.OnAllCityForceChanged.Remove(ShowCities);
        world?.OnCityChanged.Remove(ShowCity);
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
        {
            var known = world!.Cities.GetValueOrDefault(id);
            city.Show(known?.Force ?? 0, known?.Level ?? 1);
        }
    }

    private void ShowCity(LocalCityData city)
    {
        if (city.BaseCityData is { } row && cities.TryGetValue(row.ID, out var shown))
            shown.Show(city.Force, city.Level);
    }

    private void OnTap(Gesture tap)
    {
        if (Camera.Main is not { } camera || camera != WorldCameraController.Instance?.WorldCamera)
            return;
        Pickable.FindAll(camera.RayAt(tap.Position), hits, Layers.Mask(Const.LAYER_CITIES));
        if (hits.Count > 0 && hits[0].Node.Get<WorldCity>() is { } city)
            OnClickCity(city.Id);
    }
}
