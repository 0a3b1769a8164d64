/*
 * Turns each particle into a quad with a center, two half axes, a sprite area and a color. Begin
 * stores the camera's axes, from which Draw orients the quads, so it must run before Draw. Draw
 * adds quads to one of two batches, and End flushes both.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Draws the particles ("motes") of all effects in two calls: one for those behind the figures, and one for those in front of them.
/// </summary>
internal sealed class EffectCanvas(Marks marks)
{
    private readonly QuadBatch ground = marks.OnGround();
    private readonly QuadBatch air = marks.InAir();
    private Vector3 right;
    private Vector3 up;

    public void Begin(Camera camera)
    {
        right = camera.Right;
        up = camera.Up;
    }

    public void Draw(MotePose pose, Vector3 position, Vector3 way, float angle, Vector2 half, in Rect uv, uint color)
    {
        var across = right;
        var upwards = up;
        switch (pose)
        {
            case MotePose.Stand or MotePose.Behind:
                // Lifts the center so that the sprite stands on the position. With half.Y = 10 the
                // center rises by 9, and the lower edge ends 1 below it.
                position += up * (half.Y * 0.9f);
                break;
            case MotePose.Side when Vector3.Dot(way, right) < 0:
                across = -right;
                break;
            case MotePose.Along:
                angle += MathF.Atan2(Vector3.Dot(way, up), Vector3.Dot(way, right));
                break;
            case MotePose.Flat or MotePose.Level:
                across = way;
                // For a horizontal direction, this second axis is horizontal too, so the quad lies
                // parallel to the ground.
                upwards = Vector3.Cross(way, Vector3.UnitY);
                position.Y = pose == MotePose.Flat ? 0 : position.Y;
                break;
        }

        // Turns both axes by the same angle, which keeps them perpendicular. Level goes to the air
        // batch although it lies like Flat.
        var (sin, cos) = MathF.SinCos(angle);
        (pose is MotePose.Flat or MotePose.Behind ? ground : air).Add(position, (across * cos + upwards * sin) * half.X, (upwards * cos - across * sin) * half.Y, uv, color);
    }

    public void End(Camera camera)
    {
        ground.Flush(camera);
        air.Flush(camera);
    }
}
