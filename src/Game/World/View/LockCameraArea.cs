using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>A box around its node. <see cref="WorldCameraLevelMarker"/> reports when the camera enters or leaves it.</summary>
public sealed class LockCameraArea : Component
{
    private static readonly List<LockCameraArea> running = [];

    public Vector3 Size { get; set; }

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
}
