/*
 * Turns the node by the time passed in each frame, so the speed doesn't depend on the frame rate:
 * 2 degrees per second make a full turn in 180 seconds.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Rotates the sky slowly.</summary>
public sealed class SkyRotation : Component
{
    public float DegreesPerSecond = 2;

    protected override void OnUpdate() =>
        Node.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, DegreesPerSecond * Time.Delta * MathF.PI / 180);
}
