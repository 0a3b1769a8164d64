namespace Hufu.Engine;

/// <summary>
/// A picture that can be drawn. Textures can be created on any thread, because they are only uploaded to the graphics device when they are drawn.
/// </summary>
public class Texture(int width, int height, byte[]? pixels = null)
{
    private byte[]? held = pixels;
    private Texture? half;

    /// <summary>The texture from which this half-size copy was made. Null if this texture isn't a copy.</summary>
    /// <remarks>Nothing reads this field, but don't remove it. It prevents the garbage collector from freeing the original while the copy is in use.
    /// The copy's pixels are unpacked from the original's file. When the bundle with this file is closed, the file only stays available if the
    /// original still exists. Without the file, the copy couldn't be drawn.</remarks>
    private Texture? original;

    private bool isComing;

    /// <summary>Unpacked pixels that are waiting for their upload to the graphics device. They are freed after the upload.</summary>
    private byte[]? ready;

    public string Name { get; init; } = "";

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>
    /// The pixels, row by row from the top. Each pixel has four bytes (red, green, blue, alpha), or only one if <see cref="IsCoverage"/> is set. Null
    /// if the pixels exist only on the graphics device, as in a <see cref="RenderTarget"/>.
    /// </summary>
    public byte[]? Pixels => held ??= (IsHalved ? null : Interlocked.Exchange(ref ready, null)) ?? Unpack?.Invoke();

    /// <summary>
    /// Whether the colors are already multiplied by alpha. If not, this is done when the texture is uploaded to the graphics device.
    /// </summary>
    public bool IsMultiplied { get; init; }

    /// <summary>Whether the texture contains only the opacity of each pixel, and no colors. Used for letters.</summary>
    public bool IsCoverage { get; init; }

    /// <summary>Whether pixels are interpolated when the texture is scaled.</summary>
    public bool IsSmooth { get; init; } = true;

    public bool Repeats { get; init; }

    /// <summary>Number of mipmaps, each half the size of the one before. For pictures that are often drawn much smaller than they are.</summary>
    public int SmallCopies { get; init; }

    /// <summary>Whether this is a sprite sheet, which has two pixels per interface unit.</summary>
    public bool IsDouble { get; internal set; }

    /// <summary>
    /// True if drawing doesn't wait for this texture. The texture is then unpacked in the background, and is missing on the screen until that is
    /// done.
    /// </summary>
    public bool MayComeLate { get; set; }

    /// <summary>Increases each time the pixels change.</summary>
    public int Version { get; private set; } = 1;

    internal GpuTexture? Gpu { get; set; }

    /// <summary>
    /// Function that creates the pixels again when they are needed. If it is set, the pixels are freed after the upload to the graphics device.
    /// </summary>
    public Func<byte[]>? Unpack { internal get; set; }

    /// <summary>
    /// Creates a copy of the picture with half the width and height. Null if the picture can't be halved, for example because its width is an odd
    /// number.
    /// </summary>
    internal Func<Texture>? MakeHalf { private get; init; }

    /// <summary>
    /// Whether the picture is scaled down to half its width and height for the upload. This saves time with software rendering. It is only done for
    /// sprite sheets and for pictures that are wider than the screen.
    /// </summary>
    internal bool IsHalved =>
        Quality.HasNoCard && (Width | Height) % 2 == 0 && (IsDouble ? IsMultiplied : !IsMultiplied && MakeHalf != null && Width > Screen.Width);

    private Texture? Half
    {
        get
        {
            half ??= MakeHalf?.Invoke();
            half?.original = this;
            return half;
        }
    }

    private bool IsOnCard => Gpu is { IsFree: false };

    private bool IsUnpacked => IsOnCard || (held ?? ready) != null;

    private bool NeedsNoFetching => IsUnpacked || !GameWindow.IsOpen;

    /// <summary>The file from which the texture is unpacked, if it belongs to a bundle.</summary>
    internal PackedFile? File { get; set; }

    /// <summary>The range of rows that have changed since the last upload.</summary>
    internal (int First, int End) ChangedRows { get; set; } = (0, height);

    /// <summary>Call this after changing pixels, so that the changed rows are uploaded again. Rows are counted from the top.</summary>
    public void Changed(int firstRow, int rows)
    {
        ChangedRows = (Math.Min(ChangedRows.First, firstRow), Math.Max(ChangedRows.End, firstRow + rows));
        Version++;
        if (held != null)
            Unpack = null;
    }

    /// <summary>
    /// Returns the texture to draw at the given scale. If the scale is 0.5 or less, this can be a smaller copy, which is faster to unpack.
    /// </summary>
    /// <param name="scale">How large the texture appears on the screen: 1 is its full size in pixels, 0.5 is half of that.</param>
    internal Texture Fitting(float scale)
    {
        if (scale > 0.5f || Unpack == null || IsDouble || IsOnCard || ready != null || Half is not { } smaller)
            return this;
        smaller.MayComeLate = MayComeLate;
        return smaller.Fitting(scale * 2);
    }

    /// <summary>Whether the texture can be drawn now. If not, starts to unpack it in the background.</summary>
    internal bool IsAtHand()
    {
        if (!isComing && (!MayComeLate || NeedsNoFetching))
            return true;
        Fetch();
        return false;
    }

    /// <summary>Unpacks the pixels in the background, so that they are ready when the texture is drawn.</summary>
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

    /// <summary>
    /// Returns the pixels to upload to the graphics device. Call <see cref="LetGo"/> after the upload. If <see cref="IsHalved"/> is set, the picture
    /// is uploaded at half size, but the returned pixels may still be full-size. The caller must then scale them down. The length of the array shows
    /// whether this is necessary.
    /// </summary>
    internal byte[]? Lend()
    {
        var halved = IsHalved ? Half : null;
        return held ?? (ready ??= (halved ?? this).Unpack?.Invoke());
    }

    /// <summary>Frees the pixels after their upload, if they can be created again.</summary>
    internal void LetGo()
    {
        if (Unpack != null)
            held = null;
        if (Interlocked.Exchange(ref ready, null) is { } room)
            PixelRooms.GiveBack(room);
    }

    /// <summary>
    /// Uploads the pixels to the graphics device now, so that no later frame has to wait for it. This takes a moment, so call it while nothing on the
    /// screen is moving.
    /// </summary>
    public void Prepare()
    {
        GraphicsDevice.Current?.Find(this);
        Gpu?.IsPrepared = true;
    }
}
