using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The names that float over the map. They stand in the world and are hidden by nothing in it; the farther away, the lower they lie.</summary>
public sealed class WorldNamePanel : GoSingleton<WorldNamePanel>
{
    /// <summary>How high above the ground of a city its name floats.</summary>
    private const float Height = 64;

    /// <summary>Levels from which a city can't be attacked by a border fight.</summary>
    private const int SafeLevel = 5;

    /// <summary>Size of a name on the screen at each level of the camera.</summary>
    private static readonly float[] sizes = [1.1f, 1, 0.8f];

    public WorldCityNamePanelName CityNameTemplate;

    private readonly Dictionary<int, WorldCityNamePanelName> cityNames = [];
    private WorldData? world;
    private Matrix4x4 seenFrom;
    private int seenCovers;

    /// <summary>Makes the names of all cities; a tap on one calls back with the city's id.</summary>
    public void InitAllCityNames(Action<int> onClick)
    {
        var places = WorldCityCityTable.Instance.filter(row => WorldPathManager.Instance?.GetWaypoint(row.Waypoint) != null)
            .Select(static row => (Row: row, WorldPathManager.Instance!.GetWaypoint(row.Waypoint)!.Position))
            .OrderByDescending(static place => place.Position.Z);
        var depth = 0;
        foreach (var (row, position) in places)
        {
            var name = CityNameTemplate.Node.Clone(Node).Get<WorldCityNamePanelName>()!;
            name.Node.Name = $"CityName{row.ID}";
            name.Node.Position = position + new Vector3(0, Height, 0);
            name.Node.Get<Panel>()!.Depth = depth++;
            Events.Of(name.Node).Click.Set(() => onClick(row.ID));
            Events.Of(name.WorldWarTip).Click.Set(() => ShowWar(row.ID));
            name.Node.Active = true;
            name.ShowCity(row);
            cityNames[row.ID] = name;
        }

        Listen();
    }

    /// <summary>Follows the current model, which is a new one after a lost connection.</summary>
    public void Listen()
    {
        Forget();
        world = WorldData.Instance;
        world.OnAllCityForceChanged.Add(UpdateCityForces);
        world.OnCityListChanged.Add(OnCityChanged);
        world.OnWorldWarChanged.Add(UpdateCityWorldWarTip);
        UpdateCityForces();
        UpdateCityWorldWarTip();
    }

    /// <summary>Shows anew who holds which city.</summary>
    public void UpdateCityForces()
    {
        var camp = PlayerData.Instance.CampCityId;
        foreach (var (id, name) in cityNames)
        {
            if (world!.Cities.TryGetValue(id, out var city))
                name.ShowState(city, id == camp, IsTarget(city));
        }
    }

    protected override void _release() => Forget();

    protected override void OnLateUpdate()
    {
        if (WorldCameraController.Instance is not { WorldCamera: { IsRunning: true } camera } controller
            || (camera.ViewProjection == seenFrom && NameCover.Changes == seenCovers))
            return;
        (seenFrom, seenCovers) = (camera.ViewProjection, NameCover.Changes);
        NameCover.Measure();
        var size = sizes[Math.Min(controller.CameraLevel, sizes.Length - 1)];
        var unit = 2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / Screen.Height * size;
        foreach (var name in cityNames.Values)
        {
            var place = camera.ToInterface(name.Node.Position);
            name.Node.LocalRotation = camera.Node.Rotation;
            name.Node.LocalScale = new Vector3(MathF.Max(0, place.Z) * unit);
            name.Alpha = NameCover.Visibility(Rect.Around(new Vector2(place.X, place.Y), name.Background.Size * size));
        }
    }

    private void Forget()
    {
        world?.OnAllCityForceChanged.Remove(UpdateCityForces);
        world?.OnCityListChanged.Remove(OnCityChanged);
        world?.OnWorldWarChanged.Remove(UpdateCityWorldWarTip);
    }

    /// <summary>A weak city of another country that borders on one of the player's.</summary>
    private bool IsTarget(LocalCityData city)
    {
        var force = PlayerData.Instance.ForceId;
        return force != 0 && city.Force != force && city.Level < SafeLevel && city.BaseCityData is { } row
            && row.NeighbourCitys.Any(next => world!.Cities.GetValueOrDefault(next)?.Force == force);
    }

    private void OnCityChanged(LocalCityData city) => UpdateCityForces();

    private LocalWorldWarData? WarOver(int city) => world!.WorldWars.Values.FirstOrDefault(war => war.IsBetweenCities && war.City2 == city);

    private void UpdateCityWorldWarTip()
    {
        foreach (var (id, name) in cityNames)
            name.WorldWarTip.Active = WarOver(id) != null;
    }

    /// <summary>Only those whose countries fight can look into a war.</summary>
    private void ShowWar(int city)
    {
        if (WarOver(city) is { } war && (war.Force1 == PlayerData.Instance.ForceId || war.Force2 == PlayerData.Instance.ForceId))
            MenuHelper.ShowWorldWarPage(war.UID);
    }
}
