using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>A box-shaped area around its node. <see cref="WorldCameraLevelMarker"/> raises an event when the camera enters or leaves it.</summary>
public sealed class LockCameraArea : Component
{
    private static readonly List<LockCameraArea> running = [];

    public Vector3 Size { get; set; }

    /// <summary>Position and settings for a camera that is locked to this area.</summary>
    public LockCameraAreaConfig Config { get; set; } = new();

    internal static LockCameraArea? At(Vector3 place)
    {
        foreach (var area in running)
        {
            if (Vector3.LessThanOrEqualAll(Vector3.Abs(place - area.Node.Position), area.Size / 2))
                return area;
        }

        return null;
    }

    protected override void OnEnable() => running.Add(this);

    protected override void OnDisable() => running.Remove(this);

    /// <param name="eular">Rotation about x, y and z, in degrees.</param>
    /// <param name="fov">Field of view in degrees.</param>
    public sealed record LockCameraAreaConfig(Vector3 pos = default, Vector3 eular = default, float fov = 60, float near = 0.3f, float far = 1000);
}
