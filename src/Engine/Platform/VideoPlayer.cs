namespace Hufu.Engine;

/// <summary>
/// Loads a still picture that replaces a video. This component doesn't draw the picture; other code must show <see cref="Picture"/>. Playback
/// simulates a video of five seconds: <see cref="Frame"/> increases, but the picture stays the same. If <see cref="Loops"/> is true, playback repeats
/// until <see cref="Stop"/> is called. The picture must be in the same folder as the video file and have the same name, but with the extension .png
/// or .jpg. If there is no such file, <see cref="Picture"/> is null.
/// </summary>
public sealed class VideoPlayer : Component
{
    private const double FramesPerSecond = 30;
    private const long Length = 150;

    private static readonly string[] endings = [".png", ".jpg"];

    private Loading<Texture>? loading;
    private double place;

    /// <summary>Path of the video file.</summary>
    public string Address { get; set; } = "";

    public bool Loops { get; set; }

    public bool IsPrepared => loading is { IsDone: true };

    public bool IsPlaying { get; private set; }

    public Texture? Picture => loading?.Result;

    public long FrameCount => Picture == null ? 0 : Length;

    public long Frame => (long)place;

    /// <summary>
    /// Starts to load <see cref="Picture"/>, the still picture that replaces the video. <see cref="Play"/> does nothing until <see
    /// cref="IsPrepared"/> is true.
    /// </summary>
    public void Prepare()
    {
        var picture = endings.Select(ending => Path.ChangeExtension(Address, ending)).FirstOrDefault(File.Exists);
        loading = picture == null ? new Loading<Texture>((Texture?)null) : Pictures.LoadAsync(picture);
    }

    public void Play()
    {
        if (!IsPrepared)
            return;
        IsPlaying = true;
        place = 0;
    }

    public void Stop() => IsPlaying = false;

    protected internal override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        place += Time.RealDelta * FramesPerSecond;
        if (place < FrameCount)
            return;
        place = Loops ? 0 : Math.Max(0, FrameCount - 1);
        IsPlaying = Loops;
    }
}
