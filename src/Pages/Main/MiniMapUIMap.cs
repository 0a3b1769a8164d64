/*
 * Draws the world map by pooling one label per city and one line widget per war. Refresh fills the
 * city labels through Find, repaints the land and then calls RefreshWars, which needs those labels
 * because it takes the ends of its lines from their positions. OnUpdate separately scrolls the
 * picture so that the player's place stays near the middle of the window.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>The world from above: land in the colors of its holders, cities, and lines from those who attack to those they attack.</summary>
public sealed class MiniMapUIMap : PagePart
{
    /// <summary>The picture of the world; everything else lies on it.</summary>
    public Image MapTexture;

    public Image MapForce;
    public MiniMapCity CityNameTemplate;
    public Node CityNameRoot;
    public Widget WorldWarMarkTemp;
    public Node WorldWarMarkRoot;
    public Label CurrentCityName;

    private readonly Dictionary<int, MiniMapCity> cities = [];
    private readonly List<Widget> warLines = [];
    private readonly ForceTint tint = new();
    /// <summary>
    /// NaN equals nothing, so the first known place always counts as a change and gets drawn.
    /// </summary>
    private Vector3 shown = new(float.NaN);

    /// <summary>Where a place of the world lies on the map.</summary>
    public Vector3 GetLocalPositionOnMap(Vector3 place) =>
        new((place.X / WorldLayout.Current.Size - 0.5f) * MapTexture.Width, (place.Z / WorldLayout.Current.Size - 0.5f) * MapTexture.Height, 0);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnCampCityChanged, Refresh);
        on.Hear(WorldData.Instance.OnAllCityForceChanged, Refresh);
        on.Hear(WorldData.Instance.OnWorldWarChanged, RefreshWars);
        on.Hear(Const.UIEvents.EVENT_CITY_FORCE_CHANGE, Refresh);
    }

    protected override void Refresh()
    {
        foreach (var city in WorldData.Instance.Cities.Values)
            Find(city)?.Show(city);
        MapForce.Texture = tint.Paint(WorldData.Instance.Cities.Values);
        RefreshWars();
    }

    /// <summary>The place of the player stays in the middle, as far as the map reaches.</summary>
    protected override void OnUpdate()
    {
        var place = WorldManager.Player is { } figure ? figure.Position : WorldPathManager.PlaceOfCity(Player.CurrentCityId) ?? Vector3.Zero;
        // Zero stands for an unknown place here, so the map stays where it was.
        if (place == shown || place == Vector3.Zero)
            return;
        shown = place;
        var window = MapTexture.Node.GetInParents<Panel>()!.ClipSize;
        // Half of what the picture exceeds the window by: a picture of 1000 in a window of 400 may
        // move 300 either way. The picture must not be smaller than the window, because Math.Clamp
        // throws when its minimum exceeds its maximum.
        var most = (MapTexture.Size - window) / 2;
        var middle = -GetLocalPositionOnMap(place);
        MapTexture.Node.LocalPosition = new Vector3(Math.Clamp(middle.X, -most.X, most.X), Math.Clamp(middle.Y, -most.Y, most.Y), 0);
        if (WorldCityCityTable.Instance.findById(Player.CurrentCityId) is { } city)
            CurrentCityName.Text = Util._T(city.LocName);
    }

    /// <summary>
    /// Returns the label of a city, cloning it on first request; null if the city has no base row.
    /// The position is set only at creation, so later refreshes change just what Show writes.
    /// </summary>
    private MiniMapCity? Find(LocalCityData city)
    {
        if (city.BaseCityData is not { } row)
            return null;
        if (cities.TryGetValue(row.ID, out var known))
            return known;
        var made = CityNameTemplate.Node.Clone(CityNameRoot);
        made.LocalPosition = GetLocalPositionOnMap(WorldPathManager.PlaceOfCity(row.ID) ?? Vector3.Zero);
        made.Active = true;
        return cities[row.ID] = made.Get<MiniMapCity>()!;
    }

    private void RefreshWars()
    {
        // Wars without a label at both ends are dropped, which keeps the dictionary lookups below
        // from throwing.
        var wars = WorldData.Instance.WorldWars.Values
            .Where(war => war.IsBetweenCities && cities.ContainsKey(war.City1) && cities.ContainsKey(war.City2)).ToList();
        // The pool only grows; lines beyond the number of wars are hidden and reused later.
        while (warLines.Count < wars.Count)
            warLines.Add(WorldWarMarkTemp.Node.Clone(WorldWarMarkRoot).Get<Widget>()!);
        for (var i = 0; i < warLines.Count; i++)
        {
            warLines[i].Node.Active = i < wars.Count;
            if (i < wars.Count)
                Draw(warLines[i], cities[wars[i].City1].Node.LocalPosition, cities[wars[i].City2].Node.LocalPosition);
        }

        foreach (var (id, city) in cities)
            city.Mark.Active = wars.Exists(war => war.City2 == id);
    }

    private static void Draw(Widget line, Vector3 from, Vector3 to)
    {
        // From (0, 0) to (30, 40), the line gets width 50, centre (15, 20) and a turn of about 53
        // degrees.
        var way = to - from;
        line.Width = way.Length();
        line.Node.LocalPosition = (from + to) / 2;
        line.Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }
}
