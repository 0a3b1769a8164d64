using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A picture in a sprite sheet. It shows one frame of a figure's animation, seen from one side.</summary>
/// <param name="CameraAngle">The side from which the figure is seen, in degrees: 0 from the front, 90 from the figure's left.</param>
/// <param name="Area">Position and size of the picture in the sprite sheet, in pixels from the upper left corner.</param>
/// <param name="Pivot">The pixel between the figure's feet, counted from the upper left corner of the picture.</param>
public sealed record FrameData(int FrameNo, short CameraAngle, Rect Area, Vector2 Pivot, SheetLooks Looks)
{
    public Rect Uv { get; } = new(
        Area.X / Looks.Size.X, 1 - (Area.Y + Area.Height) / Looks.Size.Y, Area.Width / Looks.Size.X, Area.Height / Looks.Size.Y);
}
