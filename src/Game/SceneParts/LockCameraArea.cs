using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>An area of the world in which the camera is locked to a fixed position, rotation and field of view.</summary>
public sealed class LockCameraArea : Component
{
    public Vector3 pos;

    /// <summary>Rotation around the x, y and z axis, in degrees.</summary>
    public Vector3 eular;

    public float fov = 60;
    public float near = 0.3f;
    public float far = 1000;
}
