using System.Numerics;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>Draws the shadow map: the depth of the visible part of the world as seen from the sun.</summary>
internal sealed class ShadowPass(GraphicsDevice device)
{
    /// <summary>
    /// Objects between the sun and the visible area are drawn on the shadow map if they are at most this far from the visible area. The player can't
    /// see these objects, but may see their shadows.
    /// </summary>
    private const float Headroom = 60;

    /// <summary>
    /// Number of steps into which the width of the shadow map is divided. When the camera moves, the shadow map follows only in whole steps. So the
    /// shadow map doesn't have to be drawn again in every frame.
    /// </summary>
    private const int Steps = 9;

    /// <summary>
    /// The heights of the lowest and the highest visible object are rounded to multiples of this value, so that small changes don't require a new
    /// shadow map.
    /// </summary>
    private const float HeightStep = 50;

    /// <summary>
    /// Limit for the width of the area that a shadow map covers, as a multiple of the visible area's width. A map beyond this limit isn't reused when
    /// the camera moves, because its shadows would look coarse.
    /// </summary>
    private const float TooWide = 1.5f;

    private readonly DrawList casters = new();
    private readonly Material shadow = new("World/Shadow");
    private uint framebuffer;
    private uint texture;
    private uint sunny;
    private int size;
    private Matrix4x4 seen;
    private Reach last;

    /// <summary>The part of the world that a shadow map covers. It is a box that points in the direction of the sunlight.</summary>
    /// <param name="View">Converts positions in the world to positions as seen from the sun.</param>
    /// <param name="Low">The corner of the box with the lowest coordinates, as seen from the sun.</param>
    /// <param name="High">The corner of the box with the highest coordinates, as seen from the sun.</param>
    /// <param name="Light">Converts positions in the world to positions on the shadow map.</param>
    private readonly record struct Reach(Matrix4x4 View, Vector3 Low, Vector3 High, Matrix4x4 Light)
    {
        public bool Holds(Vector3 low, Vector3 high) => Vector3.Min(Low, low) == Low && Vector3.Max(High, high) == High;
    }

    /// <summary>A hash of the shadow map's content. It stays the same as long as the shadows don't change.</summary>
    public int Content { get; private set; }

    /// <summary>
    /// Draws the shadow map for a camera. If the shadows haven't changed, keeps the last shadow map instead. Returns the matrix from world
    /// coordinates to the shadow map, or null if nothing casts a shadow.
    /// </summary>
    public Matrix4x4? Draw(Camera camera, ListPainter painter)
    {
        if (Quality.ShadowSize == 0 || !FindReach(camera, out var low, out var high))
            return Leave();
        var isMoving = seen != camera.ViewProjection;
        seen = camera.ViewProjection;

        // Drawing a shadow map is slow without a graphics card. While the camera moves, keep the last map if it still fits.
        var light = LightMatrix(camera, low, high, canKeepLast: isMoving && Quality.HasNoCard);
        var frustum = new Frustum(light);
        casters.Clear();
        var renderers = Renderer.Running;
        for (var i = 0; i < renderers.Count; i++)
        {
            if (renderers[i] is MeshRenderer mesh && camera.Sees(mesh.Node.Layer))
                mesh.CastShadow(casters, shadow, camera, frustum);
        }

        if (casters.Count == 0)
            return Leave();
        casters.Sort();
        var content = Describe(light);
        if (content != Content)
        {
            Content = content;
            Open();
            device.SetScene(new SceneValues { ViewProjection = light });

            // Move the depth back a little, so that surfaces at a flat angle to the light don't cast striped shadows on themselves.
            device.Gl.Enable(EnableCap.PolygonOffsetFill);
            device.Gl.PolygonOffset(1.5f, 4);
            painter.Draw(casters);
            device.Gl.Disable(EnableCap.PolygonOffsetFill);
        }

        device.State.BindTexture(DeviceState.ShadowUnit, texture);
        return light * new Matrix4x4(0.5f, 0, 0, 0, 0, 0.5f, 0, 0, 0, 0, 0.5f, 0, 0.5f, 0.5f, 0.5f, 1);
    }

    /// <summary>
    /// Binds an empty shadow map. Used if nothing casts a shadow or shadows are turned off, because the shaders always read a shadow map.
    /// </summary>
    /// <returns>Always null. <see cref="Draw"/> returns this value if there are no shadows.</returns>
    private unsafe Matrix4x4? Leave()
    {
        var depth = 1f;
        if (sunny == 0)
            sunny = MakePicture(1, &depth);
        device.State.BindTexture(DeviceState.ShadowUnit, sunny);
        return null;
    }

    /// <summary>Sets whether the shadows drawn next have soft edges. Hard edges are faster.</summary>
    public void SetSoft(bool isSoft)
    {
        if (size != 0)
            device.State.SetMixed(texture, isSoft);
    }

    /// <summary>Calculates a hash of everything that affects the shadow map. While it stays the same, the map isn't drawn again.</summary>
    private int Describe(in Matrix4x4 light)
    {
        var sum = new HashCode();
        sum.Add(light);
        sum.Add(Quality.ShadowSize);
        casters.Describe(ref sum);
        return sum.ToHashCode();
    }

    /// <summary>Finds the lowest and highest point of all visible objects that cast shadows. Returns false if there are none.</summary>
    private static bool FindReach(Camera camera, out float low, out float high)
    {
        (low, high) = (float.MaxValue, float.MinValue);
        var renderers = Renderer.Running;
        for (var i = 0; i < renderers.Count; i++)
        {
            if (renderers[i] is not MeshRenderer { Mesh: { } mesh, CastsShadow: true } renderer || !camera.Sees(renderer.Node.Layer))
                continue;
            var ball = mesh.Bounds.Transform(renderer.Node.World);
            if (!camera.Frustum.Touches(ball))
                continue;
            low = MathF.Min(low, ball.Center.Y - ball.Radius);
            high = MathF.Max(high, ball.Center.Y + ball.Radius);
        }

        low = MathF.Floor(low / HeightStep) * HeightStep;
        high = MathF.Ceiling(high / HeightStep) * HeightStep;
        return low <= high;
    }

    /// <summary>
    /// Returns the matrix that converts positions in the world to positions on the shadow map. The map covers the visible area up to <see
    /// cref="Quality.ShadowDistance"/>. When the camera moves, the map moves by whole pixels, so that the edges of shadows don't flicker.
    /// </summary>
    private Matrix4x4 LightMatrix(Camera camera, float low, float high, bool canKeepLast)
    {
        var toSun = Vector3.Normalize(WorldLight.Current.ToSun);
        var view = Matrix4x4.CreateLookAt(toSun, Vector3.Zero, MathF.Abs(toSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        var least = new Vector3(float.MaxValue);
        var most = new Vector3(float.MinValue);
        Span<Vector2> corners = [new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)];
        foreach (var corner in corners)
        {
            var (from, to) = camera.ReachAt(corner, low, high, Quality.ShadowDistance);
            foreach (var point in (ReadOnlySpan<Vector3>)[from, to])
            {
                var seen = Vector3.Transform(point, view);
                least = Vector3.Min(least, seen);
                most = Vector3.Max(most, seen);
            }
        }

        var width = MathF.Max(most.X - least.X, most.Y - least.Y);
        var isLastSharp = last.High.X - last.Low.X < width * TooWide;
        if (canKeepLast && isLastSharp && last.View == view && last.Holds(least, most + new Vector3(0, 0, Headroom)))
            return last.Light;
        var step = MathF.Pow(2, MathF.Ceiling(MathF.Log2(width) * 4) / 4);
        var size = step * Steps / (Steps - 1);
        var grid = size / Quality.ShadowSize * (Quality.ShadowSize / Steps);
        var x = MathF.Round((least.X + most.X) / 2 / grid) * grid;
        var y = MathF.Round((least.Y + most.Y) / 2 / grid) * grid;
        var near = MathF.Floor((-most.Z - Headroom) / grid) * grid;
        var far = MathF.Ceiling((-least.Z + Headroom) / grid) * grid;
        var half = size / 2;
        var light = view * Matrix4x4.CreateOrthographicOffCenter(x - half, x + half, y - half, y + half, near, far) * AsCamerasSee;
        last = new Reach(view, new Vector3(x - half, y - half, -far), new Vector3(x + half, y + half, -near), light);
        return light;
    }

    /// <summary>
    /// Adapts the projection of the shadow map to OpenGL. Depths from 0 to 1 become depths from -1 to 1. The picture is also flipped horizontally.
    /// Otherwise, OpenGL would mistake the back of each surface for its front.
    /// </summary>
    private static Matrix4x4 AsCamerasSee => new(-1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private void Open()
    {
        if (size != Quality.ShadowSize)
            Resize(Quality.ShadowSize);
        device.Close();
        device.State.BindFramebuffer(framebuffer);
        device.State.SetViewport(0, 0, size, size);
        device.State.SetDepth(tests: true, writes: true);
        device.Gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    private unsafe void Resize(int wanted)
    {
        var gl = device.Gl;
        if (size != 0)
        {
            device.Discard(GpuResource.Framebuffer, framebuffer);
            device.Discard(GpuResource.Texture, texture);
        }

        size = wanted;
        texture = MakePicture(size, null);
        framebuffer = gl.GenFramebuffer();
        device.State.BindFramebuffer(framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>Creates the texture for a shadow map. Places that the shadow map doesn't cover are drawn without shadows.</summary>
    /// <param name="side">Width and height of the texture in pixels.</param>
    /// <param name="depths">The depth of each pixel. Null if the depths are drawn later.</param>
    private unsafe uint MakePicture(int side, float* depths)
    {
        var gl = device.Gl;
        var made = gl.GenTexture();
        device.State.BindTexture(DeviceState.ShadowUnit, made);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent16, (uint)side, (uint)side, 0, PixelFormat.DepthComponent, PixelType.Float, depths);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToBorder);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToBorder);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBorderColor, [1f, 1f, 1f, 1f]);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)GLEnum.Lequal);
        return made;
    }
}
