using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Defines how something is drawn: the name of the shader, the values of the shader's parameters, and the place in the drawing order.
/// </summary>
public sealed class Material(string shader)
{
    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private int? queue;

    /// <summary>The standard material of widgets.</summary>
    public static Material Interface { get; } = new("Unlit/Transparent Colored");

    /// <summary>Material of land, houses and figures, drawn with flat facets.</summary>
    public static Material Solid { get; } = new("World/Solid");

    /// <summary>
    /// Material of objects that never move, change or fade, such as land and houses. Faster to draw than <see cref="Solid"/>, but surfaces are
    /// invisible from behind.
    /// </summary>
    public static Material Still { get; } = new("World/Still");

    /// <summary>Material of glowing particles, whose light is added to what is behind them.</summary>
    public static Material Glow { get; } = new("Particles/Additive");

    /// <summary>Material of particles that cover what is behind them.</summary>
    public static Material Paint { get; } = new("Particles/Alpha");

    /// <summary>Draws widgets in gray, for example when they are disabled.</summary>
    public static Material Gray { get; } = new("Unlit/Transparent Gray");

    public string Shader
    {
        get;
        set
        {
            field = value;
            Program = null;
        }
    } = shader;

    /// <summary>
    /// Defines the drawing order: materials with lower queues are drawn first. <see cref="Panels.AboveAll"/> is above the whole interface. Defaults
    /// to the shader's queue.
    /// </summary>
    public int Queue
    {
        get => queue ?? ShaderLibrary.QueueOf(Shader);
        set => queue = value;
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => Set("_MainTex", value);
    }

    public static IEnumerable<string> Shaders => ShaderLibrary.Names;

    public static bool HasShader(string name) => ShaderLibrary.Has(name);

    /// <summary>The material that draws an outline around objects with this material.</summary>
    internal Material? Outline { get; set; }

    internal ShaderProgram? Program { get; set; }

    public void Set(string name, float value) => values[name] = new Vector4(value, 0, 0, 0);

    public void Set(string name, Vector4 value) => values[name] = value;

    public void Set(string name, Color value) => values[name] = new Vector4(value.R, value.G, value.B, value.A);

    public void Set(string name, Texture? value) => textures[name] = value;

    public float GetFloat(string name) => values.GetValueOrDefault(name).X;

    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);

    internal bool TryGet(string name, out Vector4 value) => values.TryGetValue(name, out value);

    /// <summary>Creates an independent copy.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { queue = queue };
        foreach (var (name, value) in values)
            copy.values[name] = value;
        foreach (var (name, texture) in textures)
            copy.textures[name] = texture;
        return copy;
    }
}
