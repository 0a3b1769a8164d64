using System.Text;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Finds shaders by the names that materials use. The files lie in content/shaders and are built into the program;
/// shaders.list names the looks; each has a twin "Hidden/... 1" that is clipped to a panel's place in the world. A file
/// holds both stages and is compiled when it is first needed.
/// </summary>
internal sealed partial class ShaderLibrary(GraphicsDevice device)
{
    private const string Fallback = "Unlit/Transparent Colored";

    /// <summary>Whoever needs the next one so much later is on the way to another screen, and does not feel how the compiler comes back.</summary>
    private const double SecondsUntilRelease = 30;

    private static readonly Dictionary<string, ShaderLook> looks = ReadLooks();

    private readonly Dictionary<(string Name, bool IsQuick), ShaderProgram> programs = [];

    /// <summary>When the compiler can go, if it was needed.</summary>
    private double? release;

    /// <summary>Shadows get soft edges also where the processor draws: for a picture that is kept.</summary>
    public bool IsSoft { get; set; }

    private bool IsQuick => Quality.HasNoCard && !IsSoft;

    public static IEnumerable<string> Names => looks.Keys;

    public static bool Has(string name) => looks.ContainsKey(name);

    public static int QueueOf(string name) => looks.GetValueOrDefault(name)?.Queue ?? 3000;

    /// <summary>Whether what has this look never changes by itself.</summary>
    public static bool IsStill(string name) => looks.GetValueOrDefault(name) is { IsStill: true };

    public ShaderProgram Get(Material material)
    {
        if (material.Program is { } known && known.BelongsTo(device) && known.IsQuick == IsQuick)
            return known;
        return material.Program = Get(material.Shader);
    }

    public ShaderProgram Get(string name)
    {
        var key = (name, IsQuick);
        if (programs.TryGetValue(key, out var program))
            return program;
        if (!looks.TryGetValue(name, out var look))
        {
            Log.Error($"There is no shader '{name}' in shaders.list.");
            return programs[key] = Get(Fallback);
        }

        try
        {
            return programs[key] = Build(look);
        }
        catch (InvalidOperationException fault) when (name != Fallback)
        {
            Log.Error(fault.Message);
            return programs[key] = Get(Fallback);
        }
    }

    /// <summary>Called once a frame. Where the processor draws, what the compiler knows takes seven megabytes, and 30 ms to learn again.</summary>
    public void Tidy()
    {
        if (release == null || Time.RealNow < release)
            return;
        release = null;
        if (device.ReleasesCompiler)
            device.Gl.ReleaseShaderCompiler();
    }

    private ShaderProgram Build(ShaderLook look)
    {
        release = Time.RealNow + SecondsUntilRelease;
        var gl = device.Gl;
        var files = new List<string>();
        var body = Expand(look.File + ".glsl", files);
        var vertex = Compile(look, ShaderType.VertexShader, body, files);
        var fragment = Compile(look, ShaderType.FragmentShader, body, files);
        var handle = gl.CreateProgram();
        gl.AttachShader(handle, vertex);
        gl.AttachShader(handle, fragment);
        gl.LinkProgram(handle);
        foreach (var stage in (ReadOnlySpan<uint>)[vertex, fragment])
        {
            // A stage lives as long as it is attached, and holds all that the driver knows of its text.
            gl.DetachShader(handle, stage);
            gl.DeleteShader(stage);
        }

        if (gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader '{look.Name}' ({look.File}.glsl) does not link: {gl.GetProgramInfoLog(handle)}");
        return new ShaderProgram(device, handle, look, IsQuick);
    }

    private uint Compile(ShaderLook look, ShaderType stage, string body, List<string> files)
    {
        var gl = device.Gl;
        var head = new StringBuilder("#version 330 core\n");
        head.Append(stage == ShaderType.VertexShader ? "#define VERTEX\n#define passed out\n" : "#define passed in\n");
        if (IsQuick)
            head.Append("#define QUICK\n");
        foreach (var name in look.Switches)
            head.Append("#define ").Append(name).Append('\n');
        var shader = gl.CreateShader(stage);
        gl.ShaderSource(shader, head + body);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0)
            return shader;
        var report = FaultPlace().Replace(gl.GetShaderInfoLog(shader), place => NamePlace(place, files));
        throw new InvalidOperationException($"Shader '{look.Name}' does not compile:\n{report}");
    }

    /// <summary>Puts included files in place; each keeps its own count of lines.</summary>
    private static string Expand(string file, List<string> files)
    {
        var number = files.Count;
        files.Add(file);
        var text = new StringBuilder($"#line 1 {number}\n");
        var line = 0;
        foreach (var content in Read(file).Split('\n'))
        {
            line++;
            if (!content.StartsWith("#include ", StringComparison.Ordinal))
            {
                text.Append(content).Append('\n');
                continue;
            }

            var included = content["#include ".Length..].Trim(' ', '"', '\r');
            if (!files.Contains(included))
                text.Append(Expand(included, files)).Append($"#line {line + 1} {number}\n");
        }

        return text.ToString();
    }

    /// <summary>Drivers write "1:20(7)", "1(20)" or "ERROR: 1:20".</summary>
    private static string NamePlace(Match place, List<string> files)
    {
        var number = int.Parse(place.Groups[1].ValueSpan);
        return number < files.Count ? $"content/shaders/{files[number]}:{place.Groups[2].Value}" : place.Value;
    }

    [GeneratedRegex(@"\b(\d+)[:(](\d+)(\(\d+\)|\))?")]
    private static partial Regex FaultPlace();

    private static Dictionary<string, ShaderLook> ReadLooks()
    {
        var found = new Dictionary<string, ShaderLook>();
        foreach (var line in Read("shaders.list").Split('\n'))
        {
            if (line.Contains('=') && !line.StartsWith('#'))
            {
                var look = ShaderLook.Parse(line.TrimEnd('\r'));
                found.Add(look.Name, look);
                found.Add($"Hidden/{look.Name} 1", look with { Switches = [.. look.Switches, "PANEL"] });
            }
        }

        return found;
    }

    private static string Read(string file)
    {
        using var stream = typeof(ShaderLibrary).Assembly.GetManifestResourceStream("shaders/" + file)
            ?? throw new FileNotFoundException($"There is no shader file '{file}'.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
