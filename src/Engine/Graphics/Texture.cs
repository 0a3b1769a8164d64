namespace Hufu.Engine;

/// <summary>
/// A picture to draw with. It is plain data with a version: the drawing device uploads it when it is first drawn or has
/// changed, so pictures can be made on any thread and in runs without a device.
/// </summary>
public class Texture(int width, int height, byte[]? pixels = null)
{
    private byte[]? held = pixels;
    private Texture? half;

    /// <summary>What this one is the half of: as long as it is shown, the file of both stays readable.</summary>
    private Texture? whole;

    private bool isComing;

    /// <summary>Unpacked for the device alone.</summary>
    private byte[]? ready;

    public string Name { get; init; } = "";

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Rows from the top, four bytes a pixel (red, green, blue, alpha) or one of coverage; null for what the device itself fills.</summary>
    public byte[]? Pixels => held ??= (IsHalved ? null : Interlocked.Exchange(ref ready, null)) ?? Unpack?.Invoke();

    /// <summary>The colors are multiplied by alpha already, as the content builder stores them; otherwise the device does it.</summary>
    public bool IsMultiplied { get; init; }

    /// <summary>White, with one byte a pixel that says how much of it covers the ground.</summary>
    public bool IsCoverage { get; init; }

    /// <summary>Smooth when stretched; single pixels otherwise.</summary>
    public bool IsSmooth { get; init; } = true;

    public bool Repeats { get; init; }

    /// <summary>How many copies of half the size each are kept, for pictures that are often drawn much smaller than they are.</summary>
    public int SmallCopies { get; init; }

    /// <summary>A sheet of pictures that all have more pixels than a screen of full size shows.</summary>
    public bool IsDouble { get; internal set; }

    /// <summary>Whoever shows it would rather see it a moment later than have the frame wait while it is unpacked.</summary>
    public bool MayComeLate { get; set; }

    /// <summary>Grows with every change of the pixels.</summary>
    public int Version { get; private set; } = 1;

    internal GpuTexture? Gpu { get; set; }

    /// <summary>
    /// Makes the pixels anew, from a small packed copy or by painting them once more. With it they take no room while only the device
    /// needs them, and the array goes to <see cref="PixelRooms"/>.
    /// </summary>
    public Func<byte[]>? Unpack { internal get; set; }

    /// <summary>Makes the same picture with half of the pixels on each side, for kinds of files that can be read so.</summary>
    internal Func<Texture>? MakeHalf { private get; init; }

    /// <summary>Where the processor draws, half of the pixels on each side must do for what has more than a screen shows.</summary>
    internal bool IsHalved =>
        Quality.HasNoCard && (Width | Height) % 2 == 0 && (IsDouble ? IsMultiplied : !IsMultiplied && MakeHalf != null && Width > Screen.Width);

    private Texture? Half
    {
        get
        {
            half ??= MakeHalf?.Invoke();
            half?.whole = this;
            return half;
        }
    }

    private bool IsOnCard => Gpu is { IsFree: false };

    /// <summary>Its pixels are there, or no player watches.</summary>
    private bool NeedsNoFetching => IsOnCard || (held ?? ready) != null || !GameWindow.IsOpen;

    /// <summary>The file from which it is unpacked, if that lies in a bundle.</summary>
    internal PackedFile? File { get; set; }

    /// <summary>The rows that have changed since the last upload.</summary>
    internal (int First, int End) ChangedRows { get; set; } = (0, height);

    /// <summary>Only some rows have changed, counted from the top.</summary>
    public void Changed(int firstRow, int rows)
    {
        ChangedRows = (Math.Min(ChangedRows.First, firstRow), Math.Max(ChangedRows.End, firstRow + rows));
        Version++;
        if (held != null)
            Unpack = null;
    }

    /// <summary>
    /// The smallest copy that still has a pixel for each one that is shown: a painting of a megapixel on a card of a list takes a
    /// sixteenth of its room. What is unpacked already is used as it is.
    /// </summary>
    /// <param name="scale">Pixels of the screen for each of its own.</param>
    internal Texture Fitting(float scale)
    {
        if (scale > 0.5f || Unpack == null || IsDouble || IsOnCard || ready != null || Half is not { } smaller)
            return this;
        smaller.MayComeLate = MayComeLate;
        return smaller.Fitting(scale * 2);
    }

    /// <summary>Whether it can be drawn now. If it may come late, it is fetched otherwise.</summary>
    internal bool IsAtHand()
    {
        if (!isComing && (!MayComeLate || NeedsNoFetching))
            return true;
        Fetch();
        return false;
    }

    /// <summary>Has it unpacked beside the game, for somebody who is about to draw it.</summary>
    internal void Fetch()
    {
        if (isComing || NeedsNoFetching)
            return;
        isComing = true;
        Background.Start(() => Task.Run(Lend), fault =>
        {
            isComing = false;
            MayComeLate &= fault == null;
        });
    }

    /// <summary>The pixels for whoever only copies them before he calls <see cref="LetGo"/>. Those of a halved picture may be halved already.</summary>
    internal byte[]? Lend()
    {
        var halved = IsHalved ? Half : null;
        return held ?? (ready ??= (halved ?? this).Unpack?.Invoke());
    }

    /// <summary>The device has the pixels now.</summary>
    internal void LetGo()
    {
        if (Unpack != null)
            held = null;
        if (Interlocked.Exchange(ref ready, null) is { } room)
            PixelRooms.GiveBack(room);
    }

    /// <summary>Sends the pixels to the graphics card at a time when nothing moves, so that no later frame waits for it.</summary>
    public void Prepare()
    {
        GraphicsDevice.Current?.Find(this);
        Gpu?.IsPrepared = true;
    }
}
