using System.Globalization;

namespace Hufu.Engine;

/// <summary>
/// Reads animation clips from a text. Each clip begins with a line that contains its name and its length in seconds, for example <c>clip open
/// 0.5</c>. If the word <c>loops</c> follows, the clip repeats.
/// </summary>
/// <remarks>The next lines describe what happens in the clip. For example, <c>Window alpha 0:0 0.5:1</c> changes the alpha of the node "Window" from
/// 0 at the start to 1 after 0.5 seconds. To animate the node that plays the clip, write a dot instead of a name. An easing can follow each value, as
/// in <c>0.5:1:OutBack</c>. The line <c>call 0.2 Ready</c> calls the method "Ready" after 0.2 seconds. The method must belong to a component of the
/// node that plays the clip, or of a node above it. The line also raises <see cref="ClipPlayer.Called"/> with the text "Ready".</remarks>
public static class MotionReader
{
    public static List<MotionClip> Read(string file, string text)
    {
        var clips = new List<MotionClip>();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => word[0] != '#').ToArray();
            if (words.Length == 0)
                continue;
            try
            {
                ReadLine(words, clips);
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"{file}({number}): '{line.Trim()}' is no part of a clip.", fault);
            }
        }

        return clips;
    }

    private static void ReadLine(string[] words, List<MotionClip> clips)
    {
        if (words[0] == "clip")
            clips.Add(new MotionClip(words[1], Number(words[2])) { Loops = words is [.., "loops"] });
        else if (clips.Count == 0)
            throw new FormatException();
        else if (words[0] == "call")
            clips[^1].Calls.Add((Number(words[1]), words[2]));
        else
            clips[^1].Tracks.Add(ReadTrack(words));
    }

    private static MotionTrack ReadTrack(string[] words)
    {
        if (words.Length < 3)
            throw new FormatException();
        var path = words[0] == "." ? "" : words[0];
        return new MotionTrack(path, Enum.Parse<MotionProperty>(words[1], ignoreCase: true), [.. words[2..].Select(ReadKey)]);
    }

    private static MotionKey ReadKey(string word)
    {
        var parts = word.Split(':');
        var easing = parts.Length > 2 ? Enum.Parse<Easing>(parts[2], ignoreCase: true) : Easing.Linear;
        return new MotionKey(Number(parts[0]), Number(parts[1]), easing);
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
