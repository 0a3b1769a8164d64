using System.Globalization;

namespace Hufu.BattleView;

/// <summary>The clips of a sprite figure or a baked model: lines of name, first frame and last frame.</summary>
public sealed class VertexAnimListData
{
    private readonly OrderedDictionary<string, AnimationData> clips = [];

    public IReadOnlyDictionary<string, AnimationData> Anims => clips;

    /// <summary>In the order in which they first appear.</summary>
    public IReadOnlyList<string> AnimNames => clips.Keys;

    /// <summary>Lines that can't be read are skipped; a name that comes again takes the place of the earlier clip.</summary>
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
