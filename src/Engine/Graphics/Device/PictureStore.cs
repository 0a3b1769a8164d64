namespace Hufu.Engine;

/// <summary>
/// Limits the memory that textures use on the graphics device. Frees those that haven't been drawn for the longest time, and uploads them again when
/// they are drawn.
/// </summary>
internal sealed class PictureStore
{
    /// <summary>
    /// Maximum number of bytes for all textures together. If there are more, textures that aren't visible are freed. The limit is high enough to keep
    /// the large pictures of the few pages that the player opened most recently.
    /// </summary>
    private const long MostBytes = 32 << 20;

    /// <summary>A texture counts as visible for this many seconds after it was last drawn, so that blinking pictures aren't freed.</summary>
    private const double SecondsInView = 1;

    private readonly List<WeakReference<GpuTexture>> pictures = [];

    /// <summary>Textures that can be freed. The initial capacity is large, so that the list doesn't allocate memory during the game.</summary>
    private readonly List<GpuTexture> unseen = new(1024);

    private double lastFrame;
    private double nextLook;
    private double lastRelease;

    public void Add(GpuTexture picture)
    {
        if (picture.CanComeBack)
            pictures.Add(new WeakReference<GpuTexture>(picture));
        See(picture);
    }

    public static void See(GpuTexture picture) => picture.LastSeen = Time.RealNow;

    /// <summary>Frees textures if too much memory is in use. Called once per frame. Textures that were uploaded ahead of time stay.</summary>
    public void Tidy()
    {
        // After a pause of a second or more between two frames, free no textures for the next second. Nothing was drawn during the pause, so all
        // textures seem unused, even those on the screen.
        if (Time.RealNow - lastFrame >= SecondsInView)
            nextLook = Time.RealNow + SecondsInView;
        lastFrame = Time.RealNow;
        if (Time.RealNow < nextLook)
            return;
        nextLook = Time.RealNow + SecondsInView;
        var size = Collect(Time.RealNow - SecondsInView, withPrepared: false);
        if (size > MostBytes)
            unseen.Sort(static (a, b) => a.LastSeen.CompareTo(b.LastSeen));
        for (var i = 0; i < unseen.Count && size > MostBytes; i++)
        {
            size -= unseen[i].Size;
            unseen[i].Free();
        }

        unseen.Clear();
    }

    /// <summary>Frees all textures that haven't been drawn since the last call.</summary>
    public void FreeUnseen()
    {
        Collect(lastRelease, withPrepared: true);
        foreach (var picture in unseen)
            picture.Free();
        unseen.Clear();
        lastRelease = Time.RealNow;
    }

    /// <summary>
    /// Finds the textures in <see cref="pictures"/> that haven't been drawn since the given time, and adds them to <see cref="unseen"/>. Returns the
    /// total size of <see cref="pictures"/> in bytes, including textures that were drawn recently.
    /// </summary>
    /// <param name="withPrepared">If false, textures that were uploaded ahead of time are skipped. The total size doesn't include them
    /// either.</param>
    private long Collect(double since, bool withPrepared)
    {
        var size = 0L;
        for (var i = pictures.Count - 1; i >= 0; i--)
        {
            if (!pictures[i].TryGetTarget(out var picture) || picture is not { IsFree: false, CanComeBack: true })
            {
                pictures.RemoveAt(i);
                continue;
            }

            if (picture.IsPrepared && !withPrepared)
                continue;
            size += picture.Size;
            if (picture.LastSeen <= since)
                unseen.Add(picture);
        }

        return size;
    }
}
