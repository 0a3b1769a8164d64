using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>The map that moves under the player's figure, with the territories of the three countries, the cities and the wars.</summary>
public sealed class MiniMapUIMap : PagePart
{
    private const float MostMultiple = 2;
    private const float MultipleStep = 0.1f;

    /// <summary>Size of the icon that shows where the player's figure is. The bottom of the icon is at the figure's position.</summary>
    private const float FigureSize = 26;

    /// <summary>
    /// When the player's figure has moved this far on the map, the city names are arranged again, so that no name covers the figure.
    /// </summary>
    private const float Stride = 6;

    /// <summary>
    /// How far the player's figure can be from the center of the map before the map zooms in. X is the horizontal distance, Y the vertical distance.
    /// Without the zoom, the player would see the edge of the map.
    /// </summary>
    private static readonly Vector2 calmArea = new(812, 315);

    private static readonly Dictionary<int, Color> forceColors = new()
    {
        [3] = Color.Parse("5A5EFF66"),
        [5] = Color.Parse("28D30066"),
        [6] = Color.Parse("F85B4E66"),
    };

    /// <summary>Picture of the world. All other elements are placed on it.</summary>
    public Image MapTexture;

    public WorldMapForce MapForce;
    public MapWars Wars;
    public MiniMapCity CityNameTemplate;
    public Node CityNameRoot;
    public Label CurrentCityName;

    private readonly Dictionary<int, MiniMapCity> cities = [];

    private int lastCityId;
    private Vector2 figure;

    /// <summary>Zoom of the map's picture. The names of the cities and the seals of their owners always keep their size.</summary>
    public float Multiple { get; private set; } = 1;

    public MiniMapCity? GetCityName(int id) => cities.GetValueOrDefault(id);

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnCampCityChanged, WorldData.Instance.OnAllCityForceChanged], Refresh);
        on.Hear(WorldData.Instance.OnWorldWarChanged, UpdateWorldWarMark);
        on.Hear(Const.UIEvents.EVENT_CITY_FORCE_CHANGE, Refresh);
        on.Hear(Const.UIEvents.EVENT_MAIN_INIT_MAP, Refresh);
    }

    protected override void Refresh()
    {
        MapForce.Init();
        foreach (var (id, city) in WorldData.Instance.Cities)
        {
            FindOrAdd(id).Show(id, city);
            if (city.BaseCityData is { } row && forceColors.TryGetValue(city.Force, out var color))
                MapForce.SetColor(row.WorldMapForceColorIdx, color);
        }

        MapForce.Apply();
        PlaceNames();
        UpdateWorldWarMark();
    }

    /// <summary>Keeps the player's figure in the center. Before the figure exists, uses the position of the player's city.</summary>
    protected override void OnUpdate()
    {
        if (!IsFollowing || (WorldManager.Player?.Position ?? WorldPathManager.PlaceOfCity(Player.CurrentCityId)) is not { } place)
            return;
        var point = MapProjection.GetLocalPositionOnMap(place);
        if (Math.Abs(point.Y) > calmArea.Y)
            ZoomIn();
        if (Math.Abs(point.X) > calmArea.X)
            ZoomIn();
        var middle = point * Multiple;
        var hasMoved = MapTexture.Node.LocalPosition != -middle;
        MapTexture.Node.LocalPosition = -middle;
        if (lastCityId != Player.CurrentCityId || Vector2.Distance(figure, middle.AsVector2()) >= Stride)
            MakeWay(middle.AsVector2());
        else if (hasMoved)
            FitNames();
    }

    /// <summary>Returns the name of the city where the player's figure is, or of the nearest city if the figure is on the road.</summary>
    private static string NameOfPlace()
    {
        if (Player.CurrentCityId > 0)
            return Util.CityName(Player.CurrentCityId);
        return WorldManager.Player is { } rider ? Util.AreaOf(rider.FindNearestCity()) : "";
    }

    private void MakeWay(Vector2 place)
    {
        lastCityId = Player.CurrentCityId;
        figure = place;
        CurrentCityName.Text = NameOfPlace();
        PlaceNames();
    }

    private void FitNames()
    {
        var window = Rect.Around(-MapTexture.Node.LocalPosition.AsVector2(), MapTexture.Node.GetInParents<Panel>()!.ClipSize);
        foreach (var city in cities.Values)
            city.FitName(window);
    }

    private void ZoomIn()
    {
        var multiple = Multiple + MultipleStep;
        if (multiple > MostMultiple)
            return;
        Multiple = multiple;
        MapTexture.Node.LocalScale = new Vector3(multiple);
        foreach (var city in cities.Values)
            city.Node.LocalScale = new Vector3(1 / multiple);
        PlaceNames();
    }

    /// <summary>
    /// Places the names of the cities so that they don't cover each other, the cities' icons or the player's figure. If there isn't enough space, the
    /// player's home and larger cities take precedence.
    /// </summary>
    private void PlaceNames()
    {
        var taken = cities.Values.Select(city => city.SealArea(Multiple)).ToList();
        taken.Add(Rect.Around(figure + new Vector2(0, FigureSize / 2), new Vector2(FigureSize + Stride * 2)));
        foreach (var (_, city) in cities.OrderByDescending(static city => (city.Key == Player.CampCityId, WorldCityCityTable.Instance.findById(city.Key)?.Level)))
            city.PlaceName(taken, Multiple);
        FitNames();
    }

    private MiniMapCity FindOrAdd(int id)
    {
        if (cities.TryGetValue(id, out var known))
            return known;
        var made = CityNameTemplate.Node.Clone(CityNameRoot);
        if (WorldPathManager.PlaceOfCity(id) is { } place)
        {
            made.LocalPosition = MapProjection.GetLocalPositionOnMap(place);
            made.LocalScale = new Vector3(1 / Multiple);
            made.Active = true;
        }

        return cities[id] = made.Get<MiniMapCity>()!;
    }

    private void UpdateWorldWarMark()
    {
        Wars.Show(id => GetCityName(id) is { Node.Active: true } city ? city.Node.LocalPosition : null);
        foreach (var (id, city) in cities)
            city.Mark.Active = Wars.IsBesieged(id);
    }
}
