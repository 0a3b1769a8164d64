using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Somebody who wants to get somewhere on the ground (x and z) without running into others. Whoever moves it sets
/// <see cref="Wish"/>; the crowd finds the velocity closest to it that is safe.
/// </summary>
public sealed class CrowdAgent(Vector3 position)
{
    internal Vector2 Place = new(position.X, position.Z);
    internal Vector2 Speed;
    internal int StepsToWait;

    /// <summary>Whom it stands for: searches hand it back.</summary>
    public object? Owner { get; init; }

    public Vector3 Position => new(Place.X, Height, Place.Y);

    public Vector3 Velocity => new(Speed.X, 0, Speed.Y);

    /// <summary>The velocity it would like to have; the part of it above <see cref="MaxSpeed"/> is left out.</summary>
    public Vector3 Wish { get; set; }

    /// <summary>Height of the ground it stands on.</summary>
    public float Height { get; set; } = position.Y;

    public float Radius { get; set; } = 5;

    public float MaxSpeed { get; set; } = 2;

    /// <summary>Stands where it is; the others walk around it.</summary>
    public bool IsLocked { get; set; }

    /// <summary>How many seconds ahead it keeps clear of others.</summary>
    public float AgentTimeHorizon { get; set; } = 2;

    /// <summary>How many seconds ahead it keeps clear of walls.</summary>
    public float WallTimeHorizon { get; set; } = 2;

    /// <summary>How far away, from centre to centre, others are that it takes note of.</summary>
    public float NeighborDistance { get; set; } = 10;

    public int MaxNeighbors { get; set; } = 10;

    /// <summary>
    /// For so many steps it keeps its velocity when the others have slowed it to less than half of what it wishes. In a throng
    /// little changes from step to step, and there choosing costs most.
    /// </summary>
    public int Patience { get; set; }

    /// <summary>The layers it belongs to, a bit each.</summary>
    public uint Layer { get; set; } = 1;

    /// <summary>The layers it avoids. Who is avoided by one that it doesn't avoid itself leaves all the work to that one.</summary>
    public uint CollidesWith { get; set; } = uint.MaxValue;

    /// <summary>The crowd it is in, or null.</summary>
    public Crowd? Crowd { get; internal set; }

    public void Teleport(Vector3 position)
    {
        Place = new Vector2(position.X, position.Z);
        Height = position.Y;
        Crowd?.Moved();
    }
}
