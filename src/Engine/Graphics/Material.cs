using System.Numerics;

namespace Hufu.Engine;

/// <summary>How something is drawn: a shader by name, its named values and its place in the order of drawing.</summary>
public sealed class Material(string shader)
{
    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private int? queue;

    /// <summary>The plain look of widgets.</summary>
    public static Material Interface { get; } = new("Unlit/Transparent Colored");

    /// <summary>Land, houses and figures in flat facets.</summary>
    public static Material Solid { get; } = new("World/Solid");

    /// <summary>
    /// Land and houses that never move, change or fade: far cheaper to draw. Only models have it, as they know which facets are seen
    /// from behind.
    /// </summary>
    public static Material Still { get; } = new("World/Still");

    /// <summary>Light that adds to what lies behind it.</summary>
    public static Material Glow { get; } = new("Particles/Additive");

    /// <summary>Particles that cover what lies behind them.</summary>
    public static Material Paint { get; } = new("Particles/Alpha");

    /// <summary>Widgets without their colors, for what can't be used.</summary>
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

    /// <summary>Lower ones are drawn first; <see cref="Panels.AboveAll"/> is above the whole interface. The shader gives it until it is set.</summary>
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

    /// <summary>The names of all shaders.</summary>
    public static IEnumerable<string> Shaders => ShaderLibrary.Names;

    /// <summary>Whether the game has a shader of that name.</summary>
    public static bool HasShader(string name) => ShaderLibrary.Has(name);

    /// <summary>The rim around what has this look.</summary>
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

    /// <summary>A copy with values of its own.</summary>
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
