using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>The flat ground of a battle: a rectangle around the origin with obstacles and with starting places for both camps.</summary>
public sealed class Battlefield
{
    private const float Cell = 4;

    /// <summary>Minimum distance of routes and starting places from obstacles and edges.</summary>
    private const float Margin = 5;

    private readonly Dictionary<int, Vector3> summonPoints;

    public Battlefield(BattlefieldData data)
    {
        Size = Point(data.Size);
        ForwardDirection = Point(data.Forward).HeadingOr(Vector3.UnitX);
        SkillAnchor = Point(data.SkillAnchor);
        OwnPlaces = [.. data.OwnPlaces.Select(Point)];
        EnemyPlaces = [.. data.EnemyPlaces.Select(Point)];
        Obstacles = [.. data.Obstacles.Select(static corners => corners.Select(static corner => new Vector2(corner[0], corner[1])).ToArray())];
        summonPoints = data.SummonPoints.ToDictionary(static point => point.Key, static point => Point(point.Value));
        Map = new WalkMap(Rect.Around(Vector2.Zero, new Vector2(Size.X, Size.Z) - new Vector2(2 * Margin)), Cell);
        foreach (var obstacle in Obstacles)
            Map.Block(obstacle, Margin);
    }

    /// <summary>Extent in x and z.</summary>
    public Vector3 Size { get; }

    /// <summary>Direction that the player's camp faces. The enemy faces the opposite way.</summary>
    public Vector3 ForwardDirection { get; }

    public Vector3 SkillAnchor { get; }

    public IReadOnlyList<Vector3> OwnPlaces { get; }

    public IReadOnlyList<Vector3> EnemyPlaces { get; }

    public IReadOnlyList<Vector2[]> Obstacles { get; }

    /// <summary>The walkable ground, used to find routes.</summary>
    public WalkMap Map { get; }

    public bool IsInBattleField(Vector3 position) => Math.Abs(position.X) < Size.X / 2 && Math.Abs(position.Z) < Size.Z / 2;

    /// <summary>Returns one of the points where skills can place legions.</summary>
    public Vector3? GetSceneLocation(int number) => summonPoints.TryGetValue(number, out var point) ? point : null;

    public Vector3 ForwardOf(LegionCamp camp) => camp == LegionCamp.LEGION_CAMP_1 ? ForwardDirection : -ForwardDirection;

    internal void AddWallsTo(Crowd crowd)
    {
        var (x, z) = (Size.X / 2, Size.Z / 2);
        crowd.AddWalls([new(-x, -z), new(x, -z), new(x, z), new(-x, z)]);
        foreach (var obstacle in Obstacles)
            crowd.AddWalls(obstacle);
    }

    private static Vector3 Point(float[] place) => new(place[0], 0, place[1]);
}
