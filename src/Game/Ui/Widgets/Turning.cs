using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Rotates waiting signs clockwise, once per second, even while the game is paused.</summary>
public static class Turning
{
    public static void Turn(Node node) =>
        node.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Tau * Time.RealDelta);
}
