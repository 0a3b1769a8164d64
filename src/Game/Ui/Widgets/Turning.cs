using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Rotates the signs that tell the player to wait. They make one turn per second, even while the game is paused.</summary>
public static class Turning
{
    public static void Turn(Node node) =>
        node.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Tau * Time.RealDelta);
}
