using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>One picture of a figure in its sprite sheet.</summary>
/// <param name="CameraAngle">The side from which the figure is seen, in degrees: 0 from the front, 90 from its left.</param>
/// <param name="Area">Its pixels in the sheet, counted from the upper left corner.</param>
/// <param name="Pivot">The pixel that is at the figure's position, counted from the picture's upper left corner.</param>
public sealed record FrameData(int FrameNo, short CameraAngle, Rect Area, Vector2 Pivot, SheetLooks Looks)
{
    public Rect Uv { get; } = new(
        Area.X / Looks.Size.X, 1 - (Area.Y + Area.Height) / Looks.Size.Y, Area.Width / Looks.Size.X, Area.Height / Looks.Size.Y);
}
