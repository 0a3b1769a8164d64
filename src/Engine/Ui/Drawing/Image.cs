using System.Numerics;

namespace Hufu.Engine;

/// <summary>Shows any picture: a painting, what a camera has drawn, a download. It may be cut, masked, tiled or drawn by a material of its own.</summary>
public class Image : Widget
{
    private Material? masked;

    public Texture? Texture { get; set => Redraw(ref field, value); }

    /// <summary>The part that is shown, 0 to 1 from the lower left corner; beyond 1 the picture repeats.</summary>
    public Rect Uv { get; set => Redraw(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>Without color.</summary>
    public bool Gray
    {
        get;
        set
        {
            if (Set(ref field, value))
                LookChanged();
        }
    }

    /// <summary>The picture is seen where this one is opaque.</summary>
    public Texture? Mask
    {
        get;
        set
        {
            if (Set(ref field, value))
                LookChanged();
        }
    }

    /// <summary>Draws it in place of the usual look.</summary>
    public Material? Material { get; set => Redraw(ref field, value); }

    /// <summary>Pixels of the rim that keeps its size when the picture is stretched.</summary>
    public SpriteBorder Border { get; set => Redraw(ref field, value); }

    public override Vector2 NaturalSize =>
        Texture is { } texture ? new Vector2(texture.Width * Math.Abs(Uv.Width), texture.Height * Math.Abs(Uv.Height)) : Vector2.Zero;

    /// <summary>Whether the picture is there at a point of the node's space, for touches on odd shapes.</summary>
    public bool IsOpaqueAt(Vector2 point)
    {
        if (Texture is not { Pixels: { } pixels } texture || !Area.Contains(point))
            return false;
        var place = (point - new Vector2(Area.X, Area.Y)) / Area.Size;
        var x = Math.Clamp((int)((Uv.X + place.X * Uv.Width) * texture.Width), 0, texture.Width - 1);
        var y = Math.Clamp((int)((1 - Uv.Y - place.Y * Uv.Height) * texture.Height), 0, texture.Height - 1);
        return pixels[(y * texture.Width + x) * 4 + 3] > 0;
    }

    /// <summary>Has the picture ready that it shows next.</summary>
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

    /// <summary>Only the interface knows how large its pictures are seen, and a rim keeps its pixels.</summary>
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
