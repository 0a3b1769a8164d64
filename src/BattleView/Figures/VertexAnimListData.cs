using System.Globalization;

namespace Hufu.BattleView;

/// <summary>The clips of a sprite figure or a baked model. Each line of the file contains a name, the first frame and the last frame.</summary>
public sealed class VertexAnimListData
{
    private readonly OrderedDictionary<string, AnimationData> clips = [];

    public IReadOnlyDictionary<string, AnimationData> Anims => clips;

    /// <summary>The names in the order in which they first appear.</summary>
    public IReadOnlyList<string> AnimNames => clips.Keys;

    /// <summary>Reads the clips. Invalid lines are skipped, and a repeated name replaces the earlier clip.</summary>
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
