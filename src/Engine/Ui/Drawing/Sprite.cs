using System.Numerics;

namespace Hufu.Engine;

/// <summary>Shows a sprite of an atlas. When a sprite with a border is stretched, the border keeps its width.</summary>
public class Sprite : Widget
{
    private static readonly HashSet<string> reported = [];
    private AtlasSprite? picture;

    /// <summary>
    /// The value that <see cref="Atlas.Shared"/> had when <see cref="picture"/> was looked up. If <see cref="Atlas.Shared"/> has a different value
    /// now, the picture is out of date. Null if the picture is out of date for another reason, such as a new sprite name.
    /// </summary>
    private Atlas? searched;

    /// <summary>The atlas that is searched first. If it doesn't contain the sprite, <see cref="Atlas.Shared"/> is used.</summary>
    public Atlas? Atlas
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    /// <summary>Name of the sprite. Nothing is shown if it is empty.</summary>
    public string SpriteName
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value ?? "";
            Forget();
        }
    } = "";

    /// <summary>The visible part of the sprite, from 0 to 1.</summary>
    public float FillAmount { get; set => Redraw(ref field, Math.Clamp(float.IsNaN(value) ? 0 : value, 0, 1)); } = 1;

    public FillShape FillShape { get; set => Redraw(ref field, value); }

    /// <summary>Whether the sprite is filled from the opposite side: from right to left, from top to bottom or counterclockwise.</summary>
    public bool FillReversed { get; set => Redraw(ref field, value); }

    /// <summary>Whether the sprite is drawn in gray, for example because the player doesn't own the item.</summary>
    public bool Gray { get; set => Redraw(ref field, value); }

    public override Vector2 NaturalSize => Picture?.Size ?? Vector2.Zero;

    /// <summary>The picture with the name <see cref="SpriteName"/>. Null if the name is empty.</summary>
    public AtlasSprite? Picture
    {
        get
        {
            if (searched != Atlas.Shared)
            {
                searched = Atlas.Shared;
                picture = SpriteName is "" or "nil" ? null : Find(SpriteName);
            }

            return picture;
        }
    }

    public bool Has(string name) => (Atlas?.Find(name) ?? Atlas.Shared.Find(name)) != null;

    protected internal override void OnCloned(Component original)
    {
        base.OnCloned(original);
        Forget();
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (Picture is not { } shown)
            return;
        shape.Use(Gray || Atlas is { IsGray: true } ? Material.Gray : Material.Interface, shown.Texture);
        var color = Color.WithAlpha(alpha).Packed;
        var area = Area;
        var isPatch = !shown.Border.IsEmpty;
        var bleed = new Vector2(shown.Bleed);
        if (!isPatch)
            bleed *= area.Size / Vector2.Max(shown.Size, Vector2.One);
        var place = new Rect(area.X - bleed.X, area.Y - bleed.Y, area.Width + 2 * bleed.X, area.Height + 2 * bleed.Y);
        var uv = shown.Uv;
        if (FillAmount < 1 && FillShape == FillShape.Ring)
        {
            Patch.AddRing(shape, place, uv, FillAmount, FillReversed, color);
            return;
        }

        var first = shape.VertexCount;
        var border = shown.Border;
        var cut = new SpriteBorder(
            border.Left / shown.Texture.Width,
            border.Top / shown.Texture.Height,
            border.Right / shown.Texture.Width,
            border.Bottom / shown.Texture.Height);
        Patch.Add(shape, place, uv, border * (1 / shown.PixelsPerUnit), cut, color);
        if (FillAmount < 1)
            Cut(shape.Corners[first..], area);
    }

    /// <summary>
    /// Cuts off one end of the sprite, so that only the fraction <see cref="FillAmount"/> stays visible. <see cref="FillReversed"/> decides which end
    /// is cut off. The picture isn't squeezed.
    /// </summary>
    private void Cut(Span<UiVertex> corners, Rect area)
    {
        var isUpright = FillShape == FillShape.Vertical;
        var (from, length) = isUpright ? (area.Y, area.Height) : (area.X, area.Width);
        var end = FillReversed ? from + length * (1 - FillAmount) : from + length * FillAmount;
        for (var i = 0; i < corners.Length; i += 4)
            CutQuad(corners.Slice(i, 4), end, isUpright, FillReversed);
    }

    private static void CutQuad(Span<UiVertex> quad, float end, bool isUpright, bool keepsHigh)
    {
        var (low, high) = (quad[0], quad[2]);
        var (start, stop) = isUpright ? (low.Position.Y, high.Position.Y) : (low.Position.X, high.Position.X);
        var share = Math.Clamp((end - start) / (stop - start), 0, 1);
        var position = start + (stop - start) * share;
        foreach (ref var corner in quad)
        {
            var isHigh = (isUpright ? corner.Position.Y : corner.Position.X) == stop;
            if (isHigh == keepsHigh)
                continue;
            corner = isUpright
                ? corner with { Position = corner.Position with { Y = position }, Uv = corner.Uv with { Y = float.Lerp(low.Uv.Y, high.Uv.Y, share) } }
                : corner with { Position = corner.Position with { X = position }, Uv = corner.Uv with { X = float.Lerp(low.Uv.X, high.Uv.X, share) } };
        }
    }

    private AtlasSprite? Find(string name)
    {
        if ((Atlas?.Find(name) ?? Atlas.Shared.Find(name)) is { } found)
            return found;
        if (reported.Add(name))
            Log.Warning($"No atlas holds the sprite '{name}' of '{Node}'.");
        return MissingSprite.For(Size);
    }

    private void Forget()
    {
        searched = null;
        Changed();
    }
}
