using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A single particle. Its position is relative to its system, or in world coordinates if <see cref="ParticleSystem.LeavesBehind"/> is set.
/// </summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Age;
    public float Life;
    public float Size;

    /// <summary>Rotation around the view direction, in radians.</summary>
    public float Angle;
    public float Spin;
    public Color Color;
}
