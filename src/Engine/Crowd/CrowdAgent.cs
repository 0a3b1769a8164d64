using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A member of a crowd, for example a soldier. It moves on the ground (x and z). Set <see cref="Wish"/> to the velocity that it should have. The
/// crowd changes this velocity as little as possible to avoid collisions.
/// </summary>
public sealed class CrowdAgent(Vector3 position)
{
    internal Vector2 Place = new(position.X, position.Z);
    internal Vector2 Speed;
    internal int StepsToWait;

    /// <summary>The object that this agent represents, so that search results can be traced back to it.</summary>
    public object? Owner { get; init; }

    public Vector3 Position => new(Place.X, Height, Place.Y);

    public Vector3 Velocity => new(Speed.X, 0, Speed.Y);

    /// <summary>The desired velocity. It is limited to <see cref="MaxSpeed"/>.</summary>
    public Vector3 Wish { get; set; }

    /// <summary>Height of the ground at the agent's position.</summary>
    public float Height { get; set; } = position.Y;

    public float Radius { get; set; } = 5;

    public float MaxSpeed { get; set; } = 2;

    /// <summary>Whether the agent stays where it is. The others walk around it.</summary>
    public bool IsLocked { get; set; }

    /// <summary>The agent avoids others if it would collide with them within this number of seconds.</summary>
    public float AgentTimeHorizon { get; set; } = 2;

    /// <summary>The agent avoids a wall if it would hit the wall within this number of seconds.</summary>
    public float WallTimeHorizon { get; set; } = 2;

    /// <summary>Distance within which the agent takes others into account, from center to center.</summary>
    public float NeighborDistance { get; set; } = 10;

    public int MaxNeighbors { get; set; } = 10;

    /// <summary>
    /// If the agent is blocked, the crowd waits this many more steps before it calculates a new velocity for the agent. This saves processor time. An
    /// agent is blocked if it moves at less than half of its desired speed.
    /// </summary>
    public int Patience { get; set; }

    /// <summary>The layers the agent belongs to, as a bit mask.</summary>
    public uint Layer { get; set; } = 1;

    /// <summary>The layers whose agents this agent avoids, as a bit mask. Agents on other layers are ignored.</summary>
    public uint CollidesWith { get; set; } = uint.MaxValue;

    /// <summary>The crowd the agent belongs to, or null.</summary>
    public Crowd? Crowd { get; internal set; }

    public void Teleport(Vector3 position)
    {
        Place = new Vector2(position.X, position.Z);
        Height = position.Y;
        Crowd?.Moved();
    }
}
