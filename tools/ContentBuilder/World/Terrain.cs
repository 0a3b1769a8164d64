using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// The shape of the whole land, made from the world's layout: mountains along their ranges, river beds, the coast, and
/// level ground where roads and cities lie.
/// </summary>
public sealed class Terrain
{
    /// <summary>The sea and all rivers stand at this height.</summary>
    public const float WaterLevel = -1.2f;

    /// <summary>Least distance from mountains to the middle of a road and of a city.</summary>
    private const float RoadRoom = 12;
    private const float CityRoom = 74;

    private const float CityRadius = 45;
    private const float SightWidth = 130;
    private const float SightSlope = 0.55f;

    private readonly WorldLayout layout;
    private readonly Lines coast;
    private readonly Lines roads;
    private readonly River[] rivers;
    private readonly Vector2[] cities;

    public Terrain(WorldLayout layout)
    {
        this.layout = layout;
        var edge = Curve.Points(layout.Coast).Select(Outwards).ToArray();
        coast = new Lines([[.. edge, edge[0]]]);
        cities = [.. layout.Waypoints.Select(place => new Vector2(place.X, place.Z))];
        Roads = [.. layout.Roads.Select(road => Curve.Follow(Nodes(road)))];
        roads = new Lines(Roads);
        rivers = [.. layout.Rivers.Select(river => new River(river, cities))];
        Peaks = new Peaks(layout, Room, Clear);
        Bridges = [.. Roads.SelectMany(road => Bridge.Over(road, Height))];
    }

    public float Size => layout.Size;

    public WorldLayout.Ground Ground => layout.Terrain;

    /// <summary>Points along each road.</summary>
    public Vector2[][] Roads { get; }

    public IReadOnlyList<Bridge> Bridges { get; }

    public Peaks Peaks { get; }

    public bool IsNearCity(Vector2 at, float distance) => cities.Any(city => Vector2.DistanceSquared(city, at) < distance * distance);

    public float DistanceToRoad(Vector2 at, float within) => roads.Distance(at, within);

    public float Height(Vector2 at) => Look(at).Height;

    /// <summary>The height of a place, and the share of its mountain's height that it has; 0 in the plain.</summary>
    public (float Height, float Rise) Look(Vector2 at)
    {
        var rolling = 1.4f + MathF.Pow(Noise.Cloud(at.X * 0.009f, at.Y * 0.009f, 3, 3), 2) * 26;
        var (wild, (mountain, rise)) = (Wild(at), Peaks.At(at));
        var height = float.Lerp(0.6f, rolling + mountain, wild);
        var shore = Coast(at);
        height = float.Lerp(-layout.Terrain.WaterDepth, height, Noise.Step(-26, 22, shore));
        foreach (var river in rivers) height = float.Lerp(-3.4f, height, Noise.Step(0.36f, 1.1f, river.Distance(at)));
        return (height, rise * wild);
    }

    /// <summary>How far inside the land a point lies; negative in the sea. Wavier than the layout's few points.</summary>
    private float Coast(Vector2 at)
    {
        var distance = coast.Distance(at, 80);
        return (coast.Surrounds(at) ? distance : -distance) + (Noise.Cloud(at.X * 0.012f, at.Y * 0.012f, 2, 21) - 0.5f) * 46;
    }

    /// <summary>How far a place is from roads, cities and waters, up to a limit.</summary>
    private float Room(Vector2 at, float limit)
    {
        var room = MathF.Min(limit, roads.Distance(at, limit + RoadRoom) - RoadRoom);
        foreach (var city in cities) room = MathF.Min(room, Vector2.Distance(city, at) - CityRoom);
        if (room < limit / 4) return room;
        room = MathF.Min(room, Coast(at) - 10);
        foreach (var river in rivers) room = MathF.Min(room, river.Room(at, limit));
        return room;
    }

    /// <summary>The greatest height that hides no city from the cameras, which all look from the south.</summary>
    private float Clear(Vector2 at)
    {
        var clear = float.MaxValue;
        foreach (var city in cities)
        {
            var (south, aside) = (city.Y - at.Y, MathF.Abs(city.X - at.X));
            if (south > 0 && aside < SightWidth)
                clear = MathF.Min(clear, MathF.Max(0, south - CityRadius) * SightSlope + Noise.Step(SightWidth / 2, SightWidth, aside) * 300);
        }
        return clear;
    }

    /// <summary>0 on roads and in cities, where the ground is level; 1 away from them.</summary>
    private float Wild(Vector2 at)
    {
        var (beside, around) = (layout.Terrain.LevelBesideRoads, layout.Terrain.LevelAroundCities);
        var wild = Noise.Step(beside * 0.25f, beside * 1.6f, roads.Distance(at, beside * 2));
        foreach (var city in cities) wild = MathF.Min(wild, Noise.Step(around * 0.75f, around * 1.4f, Vector2.Distance(city, at)));
        return wild;
    }

    /// <summary>Where the layout ends the land ends nowhere: points on the edge of the world move far beyond it.</summary>
    private Vector2 Outwards(Vector2 point)
    {
        const float far = 4000;
        float Move(float at) => at <= 0 ? -far : at >= layout.Size ? layout.Size + far : at;
        return new Vector2(Move(point.X), Move(point.Y));
    }

    private Vector2[] Nodes(WorldLayout.Road road)
    {
        Vector2 Place(int id)
        {
            var place = layout.Waypoints.First(waypoint => waypoint.Id == id);
            return new Vector2(place.X, place.Z);
        }

        return [Place(road.Start), .. Curve.Points(road.Nodes), Place(road.End)];
    }
}
