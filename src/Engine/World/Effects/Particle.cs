using System.Numerics;

namespace Hufu.Engine;

/// <summary>One live particle. Its place is in the space of its system, or in the world when the system leaves them behind.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Age;
    public float Life;
    public float Size;

    /// <summary>Radians about the line of sight.</summary>
    public float Angle;
    public float Spin;
    public Color Color;
}
