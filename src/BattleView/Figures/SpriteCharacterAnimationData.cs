using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Contains all pictures of a kind of figure. For each frame of the animation, there are pictures from several sides.</summary>
public sealed class SpriteCharacterAnimationData
{
    private readonly Dictionary<int, List<FrameData>> frames = [];

    /// <summary>Whether the game has tried to load all sprite sheets. Some of them may have failed to load.</summary>
    public bool IsLoaded { get; internal set; }

    /// <summary>
    /// Reads the file that lists the pictures of a sprite sheet. Skips pictures that can't be read. This method may be called on any thread.
    /// </summary>
    /// <param name="description">Contents of the file, in JSON.</param>
    /// <param name="complain">Called with a message for each error.</param>
    public static List<FrameData> loadFrames(string description, SheetLooks looks, Action<string> complain)
    {
        var read = new List<FrameData>();
        try
        {
            using var document = JsonDocument.Parse(description);
            foreach (var member in document.RootElement.GetProperty("frames").EnumerateObject())
            {
                try
                {
                    read.Add(ReadFrame(member, looks));
                }
                catch (Exception fault) when (IsUnreadable(fault))
                {
                    complain($"Load sprite config exception: {fault.Message}");
                }
            }
        }
        catch (Exception fault) when (IsUnreadable(fault))
        {
            complain($"Load sprite config exception: {fault.Message}");
        }

        return read;
    }

    /// <summary>Returns the picture whose angle is nearest to <paramref name="angle"/>.</summary>
    /// <param name="sides">Pictures of the same frame, sorted by angle.</param>
    public static FrameData selectFrameData(List<FrameData> sides, int angle)
    {
        var above = 0;
        while (above < sides.Count && sides[above].CameraAngle <= angle)
            above++;
        var (first, last) = (sides[0], sides[^1]);
        if (above == 0)
            return 360 - last.CameraAngle + angle <= first.CameraAngle - angle ? last : first;
        if (above == sides.Count)
            return 360 - angle + first.CameraAngle <= angle - last.CameraAngle ? first : last;
        return angle - sides[above - 1].CameraAngle <= sides[above].CameraAngle - angle ? sides[above - 1] : sides[above];
    }

    public void addFrameData(FrameData frame)
    {
        if (!frames.TryGetValue(frame.FrameNo, out var sides))
            frames[frame.FrameNo] = sides = [];
        sides.Insert(sides.FindLastIndex(side => side.CameraAngle <= frame.CameraAngle) + 1, frame);
    }

    /// <summary>Returns the pictures of a frame from all sides, sorted by angle. Returns null if there are none.</summary>
    public List<FrameData>? getAngleFrames(int frame) => frames.GetValueOrDefault(frame);

    /// <summary>
    /// Returns the pictures of a frame, one for each side of the figure. If the frame has no pictures, returns those of the nearest earlier frame in
    /// the clip. Returns null if no earlier frame has pictures either.
    /// </summary>
    public List<FrameData>? LatestIn(AnimationData clip, int frame)
    {
        for (; frame >= clip.StartFrame; frame--)
        {
            if (getAngleFrames(frame) is { } sides)
                return sides;
        }

        return null;
    }

    internal static bool IsUnreadable(Exception fault) =>
        fault is JsonException or KeyNotFoundException or InvalidOperationException or FormatException or OverflowException;

    /// <summary>Reads one picture from the list. In a name such as "archer_run_45_12.png", 45 is the angle and 12 the number of the frame.</summary>
    private static FrameData ReadFrame(JsonProperty member, SheetLooks looks)
    {
        var dot = member.Name.IndexOf('.');
        if ((dot > 0 ? member.Name[..dot] : member.Name).Split('_') is not [_, _, var angle, var number, ..])
            throw new FormatException($"'{member.Name}' names no angle and frame.");
        var place = Pair("frame", "x", "y");
        var size = Pair("frame", "w", "h");
        return new FrameData(
            int.Parse(number, CultureInfo.InvariantCulture),
            short.Parse(angle, CultureInfo.InvariantCulture),
            new Rect(place.X, place.Y, size.X, size.Y),
            Pair("sourceSize", "w", "h") / 2 - Pair("spriteSourceSize", "x", "y"),
            looks);

        Vector2 Pair(string name, string x, string y) =>
            new(member.Value.GetProperty(name).GetProperty(x).GetInt32(), member.Value.GetProperty(name).GetProperty(y).GetInt32());
    }
}
