namespace Hufu.Engine;

/// <summary>A named motion of an object and what lies below it, with texts that are called out at certain times.</summary>
public sealed class MotionClip(string name, float length)
{
    /// <summary>Clips that every <see cref="ClipPlayer"/> knows by their names.</summary>
    public static Dictionary<string, MotionClip> Library { get; } = [];

    public string Name { get; } = name;

    /// <summary>Seconds.</summary>
    public float Length { get; } = length;

    public bool Loops { get; init; }

    public List<MotionTrack> Tracks { get; } = [];

    /// <summary>Texts that <see cref="ClipPlayer.Called"/> hands out when the time comes.</summary>
    public List<(float Time, string Text)> Calls { get; } = [];
}
