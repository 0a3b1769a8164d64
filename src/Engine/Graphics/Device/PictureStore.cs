namespace Hufu.Engine;

/// <summary>
/// The pictures on the graphics card that can be unpacked again at any time. When they take much room, those that nobody has seen for
/// longest go, and come back when they are drawn again.
/// </summary>
internal sealed class PictureStore
{
    /// <summary>Enough for the paintings of the last few pages: going back and forth between them unpacks nothing.</summary>
    private const long MostBytes = 32 << 20;

    /// <summary>What was drawn so shortly ago is on the screen, or blinks there.</summary>
    private const double SecondsInView = 1;

    private readonly List<WeakReference<GpuTexture>> pictures = [];

    /// <summary>With room for more than there ever were, as it is filled in the middle of play.</summary>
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

    /// <summary>Called once a frame. What was prepared on purpose stays.</summary>
    public void Tidy()
    {
        // After a long frame everything seems to be unseen, also what is on the screen.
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

    /// <summary>Frees all that weren't drawn since the last call.</summary>
    public void FreeUnseen()
    {
        Collect(lastRelease, withPrepared: true);
        foreach (var picture in unseen)
            picture.Free();
        unseen.Clear();
        lastRelease = Time.RealNow;
    }

    /// <summary>Gathers those that weren't drawn after a moment, and answers how much room all take.</summary>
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
