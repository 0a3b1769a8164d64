using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>One picture of a figure in its sheet.</summary>
/// <param name="CameraAngle">From where it shows the figure, in degrees: 0 from the front, 90 from its left.</param>
/// <param name="Area">Its pixels in the sheet, counted from the upper left corner.</param>
/// <param name="Pivot">Pixels from its upper left corner to the point that stands on the figure's place.</param>
public sealed record FrameData(int FrameNo, short CameraAngle, Rect Area, Vector2 Pivot, SheetLooks Looks)
{
    public Rect Uv { get; } = new(
        Area.X / Looks.Size.X, 1 - (Area.Y + Area.Height) / Looks.Size.Y, Area.Width / Looks.Size.X, Area.Height / Looks.Size.Y);
}
