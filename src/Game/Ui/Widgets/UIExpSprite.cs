using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>An image that is drawn as a parallelogram.</summary>
public sealed class UIExpSprite : Image
{
    /// <summary>How far a point moves to the right for each unit above the center.</summary>
    public float OffsetX { get; set => Redraw(ref field, value); }

    protected override void Build(Shape shape, float alpha)
    {
        base.Build(shape, alpha);
        foreach (ref var corner in shape.Corners)
            corner = corner with { Position = corner.Position with { X = corner.Position.X + OffsetX * corner.Position.Y } };
    }
}
