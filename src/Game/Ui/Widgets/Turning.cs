using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The motion of waiting signs: once around each second, clockwise, also while the world stands still.</summary>
public static class Turning
{
    public static void Turn(Node node) =>
        node.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Tau * Time.RealDelta);
}
