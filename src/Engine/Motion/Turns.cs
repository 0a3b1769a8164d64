using System.Numerics;

namespace Hufu.Engine;

public static class Turns
{
    /// <summary>Returns the rotation whose z axis points in a direction, with the y axis as close to upright as possible.</summary>
    public static Quaternion Towards(Vector3 direction)
    {
        if (direction == Vector3.Zero)
            return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var up = Math.Abs(forward.Y) > 0.9999f ? Vector3.UnitZ : Vector3.UnitY;
        var right = Vector3.Normalize(Vector3.Cross(up, forward));
        up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Creates a rotation from angles in degrees around x, y and z. They are applied in the order z, x, y.</summary>
    public static Quaternion FromDegrees(Vector3 angles)
    {
        var radians = angles * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    /// <summary>Converts a rotation to angles in degrees around x, y and z. <see cref="FromDegrees"/> converts the angles back.</summary>
    public static Vector3 ToDegrees(Quaternion q)
    {
        var pitch = MathF.Asin(Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1));
        var yaw = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var roll = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(pitch, yaw, roll) * (180 / MathF.PI);
    }
}
