/*
 * Turns clip text into MotionClip objects in one pass, line by line. A clip line opens a clip, and
 * the track and call lines after it add to that clip until the next clip line or the end of the
 * text. Reading is lazy, so a bad line throws only when the caller's enumeration reaches it, after
 * earlier clips may have been handed out.
 */
using System.Globalization;

namespace Hufu.Engine;

/// <summary>
/// Reads motion clips from text. A clip begins with <c>clip NAME SECONDS [loop]</c>; below it stands a line for each track,
/// <c>path property time:value[:easing] ...</c> with '.' for the object itself, or <c>call time text</c>.
/// </summary>
public static class ClipFile
{
    public static IEnumerable<MotionClip> Read(string file, string text)
    {
        MotionClip? clip = null;
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            // Counts blank and comment lines too, so that a fault names the real line of the file,
            // starting at 1.
            number++;
            // Trimming also removes the '\r' that Windows line endings leave after the split.
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            if (words[0] == "clip")
            {
                // The previous clip is handed out only now, because its tracks and calls are
                // complete only here.
                if (clip != null)
                    yield return clip;
                clip = words.Length >= 3
                    ? new MotionClip(words[1], Number(words[2])) { Loops = words.Length > 3 && words[3] == "loop" }
                    : throw Fault("A clip needs a name and its seconds.");
            }
            else if (clip == null || words.Length < 3)
            {
                throw Fault("This line is neither a clip nor a track of one.");
            }
            else if (words[0] == "call")
            {
                clip.Calls.Add((Number(words[1]), words[2]));
            }
            else
            {
                // The empty path makes ClipPlayer use its own node.
                clip.Tracks.Add(new MotionTrack(words[0] == "." ? "" : words[0], Member<MotionProperty>(words[1]), [.. words[2..].Select(Key)]));
            }
        }

        if (clip != null)
            yield return clip;

        MotionKey Key(string word)
        {
            var parts = word.Split(':');
            if (parts.Length < 2)
                throw Fault($"'{word}' is not a key: write time:value.");
            // For example, "0.5:10" gives time 0.5, value 10 and linear easing.
            return new MotionKey(Number(parts[0]), Number(parts[1]), parts.Length > 2 ? Member<Easing>(parts[2]) : Easing.Linear);
        }

        T Member<T>(string word)
            where T : struct => Enum.TryParse<T>(word, ignoreCase: true, out var member) ? member : throw Fault($"'{word}' is no {typeof(T).Name}.");

        float Number(string word) =>
            float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : throw Fault($"'{word}' is not a number.");

        LayoutFault Fault(string message) => new(file, number, message);
    }
}
