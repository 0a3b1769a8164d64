using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Draws the borders between countries. Each border consists of two ribbons side by side, in the colors of the two countries.</summary>
public sealed class WorldForceAreaManager : GoSingleton<WorldForceAreaManager>
{
    private const float Width = 26;

    private readonly Dictionary<int, City> cities = [];
    private readonly Dictionary<int, List<WorldLayout.Border>> ends = [];
    private readonly Dictionary<int, Vector3> points = [];
    private readonly Dictionary<int, Material> forces = [];
    private WorldData? world;
    private Node ribbons;

    private sealed class City(int id)
    {
        public int Id => id;

        public int Force { get; set; }

        public List<WorldLayout.Border> Edges { get; } = [];

        /// <summary>
        /// The ribbons that mark the country's border around this city. Each section of the border has its own ribbon. The shape of the ribbon's ends
        /// depends on the previous and the next section of the border. The key therefore contains the ids of all three sections. If another section
        /// becomes the previous or the next one, the ribbon is replaced by a new one.
        /// </summary>
        public Dictionary<(int Edge, int Previous, int Next), Node> Shown { get; } = [];
    }

    /// <summary>Draws all borders. <see cref="WorldData"/> must exist.</summary>
    public void InitForceAreas()
    {
        foreach (var row in ForceForceTable.Instance)
        {
            var material = new Material("World/Border");
            material.Set("_Color", Color.Parse(row.Color.Trim('[', ']')));
            forces[row.ID] = material;
        }

        Listen();
    }

    /// <summary>
    /// Subscribes to the current <see cref="WorldData"/> and redraws all borders. Call this again after a reconnect, which replaces <see
    /// cref="WorldData"/>.
    /// </summary>
    public void Listen()
    {
        world?.OnCityChanged.Remove(OnCityChanged);
        world = WorldData.Instance;
        world.OnCityChanged.Add(OnCityChanged);
        foreach (var city in cities.Values)
            city.Force = world.Cities.GetValueOrDefault(city.Id)?.Force ?? 0;
        foreach (var city in cities.Values)
            Draw(city);
    }

    public Material? GetForceMaterial(int forceId) => forces.GetValueOrDefault(forceId);

    public void UpdateCityForce(int cityId, int force)
    {
        if (!cities.TryGetValue(cityId, out var city) || city.Force == force)
            return;
        city.Force = force;
        Draw(city);
        foreach (var neighbour in city.Edges.Select(edge => Across(edge, cityId)).Distinct())
        {
            if (cities.TryGetValue(neighbour, out var other))
                Draw(other);
        }
    }

    protected override void _init()
    {
        ribbons = new Node("Ribbons", Node);
        foreach (var point in WorldLayout.Current.BorderPoints)
            points[point.Id] = point.Position;
        foreach (var edge in WorldLayout.Current.Borders)
        {
            foreach (var id in new[] { edge.Left, edge.Right }.Where(static id => id != 0))
                (cities.TryGetValue(id, out var city) ? city : cities[id] = new City(id)).Edges.Add(edge);
            foreach (var id in new[] { edge.Start, edge.End })
                (ends.TryGetValue(id, out var list) ? list : ends[id] = []).Add(edge);
        }

        ribbons.Active = SettingManager.Instance.ForceLineOn;
        SettingManager.Instance.OnForceLineSettingChange.Add(OnForceLineSettingChanged);
    }

    protected override void _release()
    {
        world?.OnCityChanged.Remove(OnCityChanged);
        SettingManager.Instance.OnForceLineSettingChange.Remove(OnForceLineSettingChanged);
    }

    private static int Across(WorldLayout.Border edge, int city) => edge.Left == city ? edge.Right : edge.Left;

    private void OnForceLineSettingChanged(bool isOn) => ribbons.Active = isOn;

    private void OnCityChanged(LocalCityData city)
    {
        if (city.BaseCityData is { } row)
            UpdateCityForce(row.ID, city.Force);
    }

    private int ForceOf(int city) => cities.TryGetValue(city, out var found) ? found.Force : 0;

    private void Draw(City city)
    {
        var stale = city.Shown.Keys.ToHashSet();
        foreach (var edge in city.Edges)
        {
            var other = Across(edge, city.Id);
            if (other != 0 && ForceOf(other) == city.Force || GetForceMaterial(city.Force) is not { } material)
                continue;
            var previous = JoinedAt(edge.Start, edge, city);
            var next = JoinedAt(edge.End, edge, city);
            var key = (edge.Id, previous?.Id ?? 0, next?.Id ?? 0);
            if (!stale.Remove(key))
                city.Shown[key] = Lay(edge, previous, next, edge.Left == city.Id);
            city.Shown[key].Get<MeshRenderer>()!.Material = material;
        }

        foreach (var key in stale)
        {
            city.Shown[key].Destroy();
            city.Shown.Remove(key);
        }
    }

    /// <summary>
    /// Returns the border section that follows <paramref name="edge"/> at one of its ends, or null if there is none. Two kinds of sections are
    /// considered: sections between the city's country and another country, and sections at the edge of the land. Sections at the edge of the land
    /// are considered no matter which country they belong to.
    /// </summary>
    /// <param name="point">Id of the point at this end of <paramref name="edge"/>.</param>
    /// <param name="edge">A section of the country's border.</param>
    /// <param name="city">A city of the country.</param>
    private WorldLayout.Border? JoinedAt(int point, WorldLayout.Border edge, City city) => ends[point].Find(other =>
        other != edge && (other.Left == 0 || other.Right == 0
            || ForceOf(other.Left) != ForceOf(other.Right) && (ForceOf(other.Left) == city.Force || ForceOf(other.Right) == city.Force)));

    private Node Lay(WorldLayout.Border edge, WorldLayout.Border? previous, WorldLayout.Border? next, bool isLeft)
    {
        var line = LineOf(edge);
        var side = isLeft ? Width : -Width;
        var mesh = Ribbon.Lay(
            line,
            [(0, 0), (side * 0.16f, 0.16f), (side * 0.5f, 0.5f), (side, 1)],
            previous == null ? null : Bend(DirectionAwayFrom(edge.Start, previous) * -1, line[1] - line[0]),
            next == null ? null : Bend(line[^1] - line[^2], DirectionAwayFrom(edge.End, next)));
        var node = new Node($"Border{edge.Id}", ribbons);
        node.Add(new MeshRenderer { Mesh = mesh, CastsShadow = false });
        return node;
    }

    private List<Vector2> LineOf(WorldLayout.Border edge) =>
        Ribbon.Follow(CRSpline.CreateFromPath([points[edge.Start], .. WorldLayout.Points(edge.Nodes), points[edge.End]]), 0, 1);

    private Vector2 DirectionAwayFrom(int endPoint, WorldLayout.Border edge)
    {
        var line = LineOf(edge);
        return edge.Start == endPoint ? line[1] - line[0] : line[^2] - line[^1];
    }

    /// <summary>Returns the direction halfway between two others; null if they are opposite.</summary>
    private static Vector2? Bend(Vector2 from, Vector2 to)
    {
        var middle = Vector2.Normalize(from) + Vector2.Normalize(to);
        return middle.LengthSquared() < 0.01f ? null : middle;
    }
}
