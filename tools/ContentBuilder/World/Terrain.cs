using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>Calculates the height of the land at every point of the world, based on content/world/layout.json.</summary>
public sealed class Terrain
{
    /// <summary>Height of the surface of the sea and of all rivers.</summary>
    public const float WaterLevel = -5;

    /// <summary>Height of the plain, where the roads and cities are.</summary>
    public const float Plain = 0.6f;

    /// <summary>How steep the shore is. The ground rises by this height with each unit of distance from the water.</summary>
    public const float BankSlope = 0.5f;

    /// <summary>Water has no influence on the land beyond this distance.</summary>
    public const float FarFromWater = 60;

    /// <summary>Minimum distance between a mountain and the middle of a road. For the distance from cities, see <see cref="CityRoom"/>.</summary>
    private const float RoadRoom = 12;
    private const float CityRoom = 74;

    private const float CityRadius = 45;
    private const float ClearingRadius = 25;
    private const float HillHeight = 27;
    private const float SightWidth = 130;
    private const float SightSlope = 0.55f;

    private readonly WorldLayout layout;
    private readonly Lines coast;
    private readonly Lines roads;
    private readonly Lines? clearings;
    private readonly River[] rivers;
    private readonly Vector2[] cities;

    /// <param name="places">Positions where the game adds objects. The ground there is level, and nothing else is built there.</param>
    public Terrain(WorldLayout layout, IReadOnlyList<Vector2>? places = null)
    {
        this.layout = layout;
        clearings = places is [_, ..] ? new Lines([.. places.Select(place => new[] { place, place + Vector2.UnitX })]) : null;
        var edge = Curve.Points(layout.Coast).Select(Outwards).ToArray();
        coast = new Lines([[.. edge, edge[0]]]);
        cities = [.. layout.Waypoints.Select(place => new Vector2(place.X, place.Z))];
        Roads = [.. layout.Roads.Select(road => Curve.Follow(Nodes(road)))];
        roads = new Lines(Roads);
        rivers = [.. layout.Rivers.Select(river => new River(river, cities))];
        Peaks = new Peaks(layout, Room, Clear);
        Crossings = [.. Roads.SelectMany(road => Crossing.Along(road, Height))];
    }

    public float Size => layout.Size;

    public WorldLayout.Ground Ground => layout.Terrain;

    /// <summary>The roads, each as a list of points that are close together.</summary>
    public Vector2[][] Roads { get; }

    public IReadOnlyList<Crossing> Crossings { get; }

    public Peaks Peaks { get; }

    /// <summary>The positions of cities, and of other places where roads meet.</summary>
    public IReadOnlyList<Vector2> Cities => cities;

    public bool IsNearCity(Vector2 at, float distance) => cities.Any(city => Vector2.DistanceSquared(city, at) < distance * distance);

    public float DistanceToRoad(Vector2 at, float within) => roads.Distance(at, within);

    /// <summary>Returns whether an object can be placed at a point. The point must be outside of cities, roads and clearings.</summary>
    /// <param name="room">Minimum distance of the point from their edges.</param>
    public bool IsFree(Vector2 at, float room) =>
        roads.Distance(at, RoadRoom + room) > RoadRoom / 2 + room && ToClearing(at, ClearingRadius + room + 1) > ClearingRadius + room
        && !IsNearCity(at, CityRadius + RoadRoom + room);

    public float Height(Vector2 at) => Look(at).Height;

    /// <summary>
    /// Returns the height of the land at a point. <c>Rise</c> tells how far up a mountain the point is, from 0 in the plain to 1 on the summit.
    /// </summary>
    public (float Height, float Rise) Look(Vector2 at)
    {
        var wild = Wild(at);
        var (mountain, rise) = Peaks.At(at);
        var height = Plain + (Hills(at) + mountain) * wild;
        var shore = Shore(at);
        var bank = WaterLevel + shore * BankSlope + MathF.Pow(MathF.Max(0, shore - 14), 3) * 0.004f;
        return (MathF.Max(-layout.Terrain.WaterDepth, MathF.Min(height, bank)), rise * wild);
    }

    /// <summary>Returns the distance of a point from the water, but at most <see cref="FarFromWater"/>. Negative in the water.</summary>
    public float Shore(Vector2 at)
    {
        var shore = MathF.Min(FarFromWater, Coast(at));
        var bay = (Noise.Cloud(at.X * 0.011f, at.Y * 0.011f, 2, 22) - 0.5f) * 0.9f;
        foreach (var river in rivers) shore = river.Shore(at, shore, bay);
        if (shore >= FarFromWater) return shore;
        var firm = ClearingRadius * 1.25f - ToClearing(at, FarFromWater * 2);
        foreach (var city in cities) firm = MathF.Max(firm, CityRadius * 1.45f - Vector2.Distance(city, at));
        return MathF.Max(shore, firm);
    }

    /// <summary>Returns how densely trees grow at a point, from 0 to 1.</summary>
    public float Grove(Vector2 at) => Noise.Step(0.49f, 0.6f,
        Noise.Cloud(at.X * 0.013f, at.Y * 0.013f, 2, 24) + Noise.Step(0, 0.12f, Peaks.At(at).Share) * 0.06f - Dryness(at) * 0.12f);

    /// <summary>Returns how dry the land is at a point, from 0 in the green south and east to 1 in the north-west.</summary>
    public float Dryness(Vector2 at) => Noise.Step(0.25f, 0.8f, (at.Y - at.X * 0.55f) / Size + (Noise.Smooth(at.X * 0.003f, at.Y * 0.003f, 28) - 0.5f) * 0.25f);

    /// <summary>Returns the height of hills at a point. There are large hills with sharp ridges, and small bumps everywhere.</summary>
    private static float Hills(Vector2 at)
    {
        var (u, v) = (at.X * 0.8f + at.Y * 0.6f, at.Y * 0.8f - at.X * 0.6f);
        var back = 1 - MathF.Abs(Noise.Smooth(u * 0.017f, v * 0.017f, 12) * 2 - 1);
        return Noise.Step(0.3f, 0.75f, Noise.Cloud(u * 0.009f, v * 0.009f, 2, 3)) * (0.45f + 0.55f * back) * HillHeight
            + Noise.Smooth(u * 0.045f, v * 0.045f, 13) * 4.5f;
    }

    private float ToClearing(Vector2 at, float limit) => clearings?.Distance(at, limit) ?? limit;

    /// <summary>Returns the distance of a point on land from the sea. Negative in the sea.</summary>
    private float Coast(Vector2 at)
    {
        var distance = coast.Distance(at, 100);
        return (coast.Surrounds(at) ? distance : -distance) + (Noise.Cloud(at.X * 0.012f, at.Y * 0.012f, 2, 21) - 0.5f) * 46;
    }

    /// <summary>
    /// Returns how far a point is from everything that mountains must not cover: roads, cities, water and clearings. The result is never above the
    /// limit.
    /// </summary>
    private float Room(Vector2 at, float limit)
    {
        var room = MathF.Min(limit, roads.Distance(at, limit + RoadRoom) - RoadRoom);
        foreach (var city in cities) room = MathF.Min(room, Vector2.Distance(city, at) - CityRoom);
        if (room < limit / 4) return room;
        room = MathF.Min(room, MathF.Min(Coast(at) - 10, ToClearing(at, limit)));
        foreach (var river in rivers) room = MathF.Min(room, river.Room(at, limit));
        return room;
    }

    /// <summary>Returns how high a mountain can be at a point without hiding a city that lies north of it. All cameras look north.</summary>
    private float Clear(Vector2 at)
    {
        var clear = float.MaxValue;
        foreach (var city in cities)
        {
            var south = city.Y - at.Y;
            var aside = MathF.Abs(city.X - at.X);
            if (south > 0 && aside < SightWidth)
                clear = MathF.Min(clear, MathF.Max(0, south - CityRadius) * SightSlope + Noise.Step(SightWidth / 2, SightWidth, aside) * 300);
        }
        return clear;
    }

    /// <summary>
    /// Returns a factor for the height of hills and mountains. It is 0 on roads and in cities, where the ground is level, and 1 away from them.
    /// </summary>
    private float Wild(Vector2 at)
    {
        var beside = layout.Terrain.LevelBesideRoads;
        var around = layout.Terrain.LevelAroundCities;
        var wild = MathF.Min(
            Noise.Step(beside * 0.15f, beside * 1.1f, roads.Distance(at, beside * 1.1f)), Noise.Step(ClearingRadius, beside, ToClearing(at, beside)));
        foreach (var city in cities) wild = MathF.Min(wild, Noise.Step(around * 0.55f, around * 1.15f, Vector2.Distance(city, at)));
        return wild;
    }

    /// <summary>
    /// Moves a point of the coastline far outwards if it lies on the edge of the world. Otherwise there would be a shore at this edge, although the
    /// land continues beyond it.
    /// </summary>
    private Vector2 Outwards(Vector2 point)
    {
        const float far = 4000;
        float Move(float at)
        {
            if (at <= 0)
                return -far;
            return at >= layout.Size ? layout.Size + far : at;
        }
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
