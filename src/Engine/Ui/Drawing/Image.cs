using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Shows any texture, for example a painting, or a <see cref="RenderTarget"/> that a camera draws into. The texture can be cropped, masked, tiled or
/// drawn with a custom material.
/// </summary>
public class Image : Widget
{
    private Material? masked;

    public Texture? Texture { get; set => Redraw(ref field, value); }

    /// <summary>
    /// The part of the texture that is shown, from 0 to 1, measured from the lower left corner. Larger values repeat the texture if it has <see
    /// cref="Texture.Repeats"/> set.
    /// </summary>
    public Rect Uv { get; set => Redraw(ref field, value); } = new(0, 0, 1, 1);

    public bool Gray
    {
        get;
        set
        {
            if (Set(ref field, value))
                LookChanged();
        }
    }

    /// <summary>A texture whose alpha determines where the image is visible, or null.</summary>
    public Texture? Mask
    {
        get;
        set
        {
            if (Set(ref field, value))
                LookChanged();
        }
    }

    /// <summary>Replaces the normal material if set.</summary>
    public Material? Material { get; set => Redraw(ref field, value); }

    /// <summary>Border in pixels that keeps its size when the image is stretched.</summary>
    public SpriteBorder Border { get; set => Redraw(ref field, value); }

    public override Vector2 NaturalSize =>
        Texture is { } texture ? new Vector2(texture.Width * Math.Abs(Uv.Width), texture.Height * Math.Abs(Uv.Height)) : Vector2.Zero;

    /// <summary>Whether the image isn't transparent at a point in the node's coordinates. Used to handle touches on irregular shapes.</summary>
    public bool IsOpaqueAt(Vector2 point)
    {
        if (Texture is not { Pixels: { } pixels } texture || !Area.Contains(point))
            return false;
        var place = (point - new Vector2(Area.X, Area.Y)) / Area.Size;
        var x = Math.Clamp((int)((Uv.X + place.X * Uv.Width) * texture.Width), 0, texture.Width - 1);
        var y = Math.Clamp((int)((1 - Uv.Y - place.Y * Uv.Height) * texture.Height), 0, texture.Height - 1);
        return pixels[(y * texture.Width + x) * 4 + 3] > 0;
    }

    /// <summary>Prepares the texture that will be shown next, so that it appears without delay.</summary>
    public void Expect(Texture next) => Fit(next).Fetch();

    protected internal override void OnCloned(Component original)
    {
        base.OnCloned(original);
        LookChanged();
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (Texture is not { } texture)
            return;
        shape.Use(Material ?? masked ?? (Gray ? Material.Gray : Material.Interface), Fit(texture));
        var cut = new SpriteBorder(Border.Left / texture.Width, Border.Top / texture.Height, Border.Right / texture.Width, Border.Bottom / texture.Height);
        Patch.Add(shape, Area, Uv, Border, cut, Color.WithAlpha(alpha).Packed);
    }

    /// <summary>
    /// Returns the texture to draw. If the image is small on the screen, this can be a smaller copy. Images in the world and images with a border
    /// always use the full texture.
    /// </summary>
    private Texture Fit(Texture texture)
    {
        if (Panel is not { IsInWorld: false } || Border != default)
            return texture;
        var shown = Area.Size * PixelsPerUnit;
        return texture.Fitting(MathF.Max(shown.X / (texture.Width * MathF.Abs(Uv.Width)), shown.Y / (texture.Height * MathF.Abs(Uv.Height))));
    }

    private void LookChanged()
    {
        var shader = Gray ? "Unlit/Transparent Masked Gray" : "Unlit/Transparent Masked";
        masked = Mask == null ? null : new Material(shader);
        masked?.Set("_Mask", Mask);
        Changed();
    }
}
