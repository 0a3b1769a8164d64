using System.Numerics;
using System.Runtime.InteropServices;

namespace Hufu.Engine;

/// <summary>The values that all shaders share while a camera draws. The layout must match the block "Scene" in scene.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct SceneValues
{
    public Matrix4x4 ViewProjection;
    public Matrix4x4 ToShadow;

    /// <summary>The camera's position. W contains the real seconds since the start, modulo one hour.</summary>
    public Vector4 Eye;

    /// <summary>
    /// Size of a pixel. X and Y are its width and height as fractions of the whole picture. W is the height that a pixel covers in the world, at
    /// distance 1 from the camera. Z isn't used.
    /// </summary>
    public Vector4 Pixel;

    public Vector4 ToSun;
    public Vector4 Sun;
    public Vector4 Sky;
    public Vector4 Ground;

    public Vector4 Mist;

    /// <summary>
    /// Tells the shaders where the mist is. X is <see cref="WorldLight.MistStart"/>. Y is 1 / (MistEnd - MistStart), or 0 if there is no mist. Z is 1
    /// / MistHeight, or 0 if the mist is equally dense at all heights.
    /// </summary>
    public Vector4 MistRange;

    /// <summary>X is the size of one texel of the shadow map, as a fraction of the map's size. The other components aren't used.</summary>
    public Vector4 ShadowSize;

    public static SceneValues For(Camera camera, int width, int height, Matrix4x4? toShadow)
    {
        var light = WorldLight.Current;
        var projection = camera.Projection;
        var depth = light.MistEnd - light.MistStart;
        return new SceneValues
        {
            ViewProjection = camera.View * projection,
            Eye = new Vector4(camera.Node.Position, (float)(Time.RealNow % 3600)),

            // Without shadows, use the identity matrix instead of a matrix of zeros. Shaders always divide by the scale of this matrix, so the scale
            // must not be zero.
            ToShadow = toShadow ?? Matrix4x4.Identity,
            Pixel = new Vector4(1f / width, 1f / height, 0, 2 / (projection.M22 * height)),
            ToSun = new Vector4(Vector3.Normalize(light.ToSun), 0),
            Sun = new Vector4(light.Sun, 0),
            Sky = new Vector4(light.Sky, 0),
            Ground = new Vector4(light.Ground, 0),
            Mist = new Vector4(light.Mist.R, light.Mist.G, light.Mist.B, 1),
            MistRange = new Vector4(light.MistStart, OneOver(depth), OneOver(light.MistHeight), 0),
            ShadowSize = new Vector4(1f / Math.Max(1, Quality.ShadowSize), 0, 0, 0),
        };

        static float OneOver(float length) => length > 0 ? 1 / length : 0;
    }
}
