/*
 * Wraps a linked OpenGL program so that draw items can be drawn with it, sending only the
 * parameters that have changed. The constructor asks the driver which uniforms the program has and
 * sorts them into textures, material values and the "item" uniforms. For drawing, Use comes first:
 * it makes the program current and applies the look's state and the material. Place then sets what
 * differs between items, and relies on the program still being current. OpenGL keeps uniforms per
 * program, so the remembered last values stay valid while other programs are in use.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>A compiled shader and its parameters. Parameters that a material doesn't set have the default value from the shader file.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly GraphicsDevice device;
    private readonly uint handle;
    private readonly List<Value> values = [];
    private readonly List<Picture> pictures = [];
    private readonly int transform;
    private readonly int clip;
    private readonly int softness;
    private readonly int alpha;
    private Matrix4x4 lastTransform;
    /// <summary>
    /// NaN differs from the center of any real clip area, so the first Place sends the clip even if
    /// it is ClipArea.None. The NaN in lastAlpha does the same for the opacity.
    /// </summary>
    private ClipArea lastClip = new(new Vector2(float.NaN), default, default);
    private float lastAlpha = float.NaN;

    public ShaderProgram(GraphicsDevice device, uint handle, ShaderLook look, bool isQuick)
    {
        this.device = device;
        this.handle = handle;
        Look = look;
        IsQuick = isQuick;
        var gl = device.Gl;
        // The program must be current here, because the Uniform1 calls in FindValues act on the
        // current program.
        device.State.Use(handle);
        transform = gl.GetUniformLocation(handle, "itemTransform");
        clip = gl.GetUniformLocation(handle, "itemClip");
        softness = gl.GetUniformLocation(handle, "itemSoftness");
        alpha = gl.GetUniformLocation(handle, "itemAlpha");
        var block = gl.GetUniformBlockIndex(handle, "Scene");
        // The index is uint.MaxValue if the shader has no active block "Scene".
        if (block != uint.MaxValue)
            gl.UniformBlockBinding(handle, block, 0);
        FindValues();
    }

    public ShaderLook Look { get; }

    /// <summary>Whether this is the cheaper variant for software rendering.</summary>
    public bool IsQuick { get; }

    /// <summary>
    /// Lets ShaderLibrary reject a program that a material has cached from another device.
    /// </summary>
    public bool BelongsTo(GraphicsDevice other) => device == other;

    public void Use(Material material, Texture? texture)
    {
        var state = device.State;
        state.Use(handle);
        state.SetBlend(Look.Blend);
        state.SetDepth(Look.TestsDepth, Look.WritesDepth);
        state.SetClosed(Look.IsClosed);
        for (var i = 0; i < pictures.Count; i++)
        {
            var picture = pictures[i];
            // The item's texture replaces only "_MainTex". Index i is also the texture unit that
            // FindValues gave to this sampler.
            var shown = picture.IsMain && texture != null ? texture : material.GetTexture(picture.Name);
            state.BindTexture(i, device.Find(shown));
        }

        // Values that the material lacks are set back to their default. Otherwise they would keep
        // what the previous material sent.
        foreach (var value in values)
            Send(value, material.TryGet(value.Name, out var wanted) ? wanted : value.Default);
    }

    /// <summary>Sets the transform, the opacity and the clip area of a single item.</summary>
    public void Place(in DrawItem item)
    {
        var gl = device.Gl;
        if (item.Transform != lastTransform)
        {
            lastTransform = item.Transform;
            fixed (Matrix4x4* data = &item.Transform)
                gl.UniformMatrix4(transform, 1, false, (float*)data);
        }

        if (item.Alpha != lastAlpha)
            gl.Uniform1(alpha, lastAlpha = item.Alpha);
        if (item.Clip == lastClip || clip < 0)
            return;
        lastClip = item.Clip;
        // Sends half sizes: a clip of 200 x 100 becomes 100 and 50. Without a clip, the huge half
        // size keeps everything inside.
        var half = item.Clip.IsNone ? new Vector2(1e9f) : item.Clip.Size / 2;
        gl.Uniform4(clip, item.Clip.Center.X, item.Clip.Center.Y, half.X, half.Y);
        gl.Uniform2(softness, MathF.Max(item.Clip.Softness.X, 0.001f), MathF.Max(item.Clip.Softness.Y, 0.001f));
    }

    private void FindValues()
    {
        var gl = device.Gl;
        var count = gl.GetProgram(handle, ProgramPropertyARB.ActiveUniforms);
        for (var i = 0u; i < count; i++)
        {
            var name = gl.GetActiveUniform(handle, i, out _, out UniformType type);
            var location = gl.GetUniformLocation(handle, name);
            // Members of a uniform block are listed too, but have no location. Place handles the
            // "item" uniforms.
            if (location < 0 || name.StartsWith("item", StringComparison.Ordinal))
                continue;
            if (type is UniformType.Sampler2DShadow or UniformType.Sampler2DMultisample)
            {
                gl.Uniform1(location, type == UniformType.Sampler2DShadow ? DeviceState.ShadowUnit : DeviceState.SamplesUnit);
                continue;
            }

            if (type == UniformType.Sampler2D)
            {
                gl.Uniform1(location, pictures.Count);
                pictures.Add(new Picture(name, name == "_MainTex"));
                continue;
            }

            // Shorter types fill only the first components: a float of 0.5 gives (0.5, 0, 0, 0).
            // Last starts with the same value because the program already contains it.
            Vector4 start = default;
            gl.GetUniform(handle, location, (float*)&start);
            values.Add(new Value(name, location, type) { Default = start, Last = start });
        }
    }

    private void Send(Value value, Vector4 wanted)
    {
        if (value.Last == wanted)
            return;
        value.Last = wanted;
        var gl = device.Gl;
        switch (value.Type)
        {
            case UniformType.Float:
                gl.Uniform1(value.Location, wanted.X);
                break;
            case UniformType.FloatVec2:
                gl.Uniform2(value.Location, wanted.X, wanted.Y);
                break;
            case UniformType.FloatVec3:
                gl.Uniform3(value.Location, wanted.X, wanted.Y, wanted.Z);
                break;
            default:
                gl.Uniform4(value.Location, wanted.X, wanted.Y, wanted.Z, wanted.W);
                break;
        }
    }

    private readonly record struct Picture(string Name, bool IsMain);

    /// <summary>
    /// Must stay a reference type, so that Send changes Last in the list's own element and not in a
    /// copy.
    /// </summary>
    private sealed record Value(string Name, int Location, UniformType Type)
    {
        public Vector4 Default { get; init; }

        public Vector4 Last { get; set; }
    }
}
