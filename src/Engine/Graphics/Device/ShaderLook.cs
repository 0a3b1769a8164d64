using System.Globalization;

namespace Hufu.Engine;

/// <summary>One line of shaders.list: the file of a shader, its preprocessor switches, and how it is blended and sorted.</summary>
internal sealed record ShaderLook(string Name, string File, BlendMode Blend, bool TestsDepth, bool WritesDepth, int Queue, bool IsStill, bool IsClosed, string[] Switches)
{
    /// <summary>Parses a line of shaders.list. The first lines of shaders.list explain the format.</summary>
    public static ShaderLook Parse(string line)
    {
        var name = line[..line.IndexOf('=')].Trim();
        var words = line[(line.IndexOf('=') + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var blend = BlendMode.Alpha;
        var switches = new List<string>();
        var isOver = false;
        var isStill = false;
        var isClosed = false;
        bool? marks = null;
        int? queue = null;
        foreach (var word in words.AsSpan(1))
        {
            if (word == "over")
                isOver = true;
            else if (word == "still")
                isStill = true;
            else if (word == "closed")
                isClosed = true;
            else if (word == "mark")
                marks = true;
            else if (int.TryParse(word, CultureInfo.InvariantCulture, out var number))
                queue = number;
            else if (!word.Any(char.IsLower))
                switches.Add(word);
            else
                blend = Enum.Parse<BlendMode>(word, ignoreCase: true);
        }

        var isOpaque = blend == BlendMode.Opaque;
        return new ShaderLook(name, words[0], blend, !isOver, marks ?? (isOpaque && !isOver), queue ?? (isOpaque ? 2000 : 3000), isStill, isClosed, [.. switches]);
    }
}
