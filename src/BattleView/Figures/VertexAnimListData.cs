using System.Globalization;

namespace Hufu.BattleView;

/// <summary>
/// The animation clips of a figure, read from a file. Each line of the file consists of a clip's name, its first frame and its last frame.
/// </summary>
public sealed class VertexAnimListData
{
    private readonly OrderedDictionary<string, AnimationData> clips = [];

    public IReadOnlyDictionary<string, AnimationData> Anims => clips;

    /// <summary>Names of the clips, in the order of the file.</summary>
    public IReadOnlyList<string> AnimNames => clips.Keys;

    /// <summary>Reads the clips from the contents of a file. Skips invalid lines. If a name occurs twice, the later clip is used.</summary>
    public void LoadAnimListData(string data)
    {
        foreach (var line in data.Split('\n'))
        {
            if (line.Split(',', StringSplitOptions.TrimEntries) is [var name, var first, var last, ..]
                && short.TryParse(first, CultureInfo.InvariantCulture, out var start) && short.TryParse(last, CultureInfo.InvariantCulture, out var end))
            {
                clips[name] = new AnimationData(name, start, end);
            }
        }
    }
}
