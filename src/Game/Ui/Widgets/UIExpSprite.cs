using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>An image that is skewed to a parallelogram.</summary>
public sealed class UIExpSprite : Image
{
    /// <summary>How far the image leans to the right. At 0, its sides are vertical. At 1, they lean by 45 degrees.</summary>
    public float OffsetX { get; set => Redraw(ref field, value); }

    protected override void Build(Shape shape, float alpha)
    {
        base.Build(shape, alpha);
        foreach (ref var corner in shape.Corners)
            corner = corner with { Position = corner.Position with { X = corner.Position.X + OffsetX * corner.Position.Y } };
    }
}
