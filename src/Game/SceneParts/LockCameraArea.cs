using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>A part of the world in which the camera stands still and shows it as its maker wanted.</summary>
public sealed class LockCameraArea : Component
{
    public Vector3 pos;

    /// <summary>Degrees about x, y and z.</summary>
    public Vector3 eular;

    public float fov = 60;
    public float near = 0.3f;
    public float far = 1000;
}
