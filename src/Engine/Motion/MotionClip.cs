namespace Hufu.Engine;

/// <summary>A named animation of a node and its descendants. It can also call methods at certain times.</summary>
public sealed class MotionClip(string name, float length)
{
    /// <summary>Clips that every <see cref="ClipPlayer"/> can play by name.</summary>
    public static Dictionary<string, MotionClip> Library { get; } = [];

    public string Name { get; } = name;

    /// <summary>Length in seconds.</summary>
    public float Length { get; } = length;

    public bool Loops { get; init; }

    public List<MotionTrack> Tracks { get; } = [];

    /// <summary>Texts that are passed to <see cref="ClipPlayer.Called"/> at the given times.</summary>
    public List<(float Time, string Text)> Calls { get; } = [];
}
