using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Marks the target position of the world's camera. A drag moves the marker, and the camera follows it smoothly.</summary>
public sealed class WorldCameraLevelMarker : Component
{
    private LockCameraArea? area;

    public Notice<LockCameraArea> OnEnterCameraLockArea { get; } = new();

    public Notice<LockCameraArea> OnExitCameraLockArea { get; } = new();

    public Vector3 Position
    {
        get => Node.Position;
        set
        {
            Node.Position = value;
            var left = area;
            area = LockCameraArea.At(value);
            if (left == area)
                return;
            if (left != null)
                OnExitCameraLockArea.Raise(left);
            if (area != null)
                OnEnterCameraLockArea.Raise(area);
        }
    }
}
