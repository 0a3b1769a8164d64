using System.Text;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Finds and compiles the shaders that materials use. The file content/shaders/shaders.list contains the name and the source file of each shader.
/// </summary>
/// <remarks>Each shader has a variant for particles in a panel, which draws nothing outside the panel's clip area. The variant of "NAME" is called
/// "Hidden/NAME 1".</remarks>
internal sealed partial class ShaderLibrary(GraphicsDevice device)
{
    private const string Fallback = "Unlit/Transparent Colored";

    /// <summary>Seconds after the last compilation until the compiler is released.</summary>
    private const double SecondsUntilRelease = 30;

    private static readonly Dictionary<string, ShaderLook> looks = ReadLooks();

    private readonly Dictionary<(string Name, bool IsQuick), ShaderProgram> programs = [];

    /// <summary>Time at which the compiler can be released, or null if it isn't loaded.</summary>
    private double? release;

    /// <summary>
    /// Whether shadows get soft edges on a computer without a graphics card. Soft edges are slow to draw there, so they are only used for pictures
    /// that are shown for many frames. With a graphics card, shadows always have soft edges.
    /// </summary>
    public bool IsSoft { get; set; }

    private bool IsQuick => Quality.HasNoCard && !IsSoft;

    public static IEnumerable<string> Names => looks.Keys;

    public static bool Has(string name) => looks.ContainsKey(name);

    public static int QueueOf(string name) => looks.GetValueOrDefault(name)?.Queue ?? 3000;

    /// <summary>
    /// Whether objects with this shader are usually static, such as the land and the buildings. The game can reuse the last picture of static objects
    /// until the camera, the light or one of the objects changes.
    /// </summary>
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

    /// <summary>Releases the shader compiler when it hasn't been used for a while, because it takes much memory. Called once per frame.</summary>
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
            // Detach the compiled shader. Otherwise it would stay in memory, together with the driver's data about its source.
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

    /// <summary>
    /// Returns the text of a shader file, with the text of all files that it includes. Adds <c>#line</c> directives, so that error messages contain
    /// the line numbers of the original files.
    /// </summary>
    /// <param name="files">Names of the files that have already been inserted. This method adds the new ones.</param>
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

    /// <summary>
    /// Converts a position in a driver's error message to a file name and a line number. In the message, "1(20)" or "1:20" means line 20 of file 1.
    /// The file number is an index in <paramref name="files"/>. Some drivers add a column, as in "1:20(7)". The column is left out of the result.
    /// </summary>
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
