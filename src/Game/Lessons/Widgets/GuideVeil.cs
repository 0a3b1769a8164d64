using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Darkens the screen, except for the widget that the tutorial explains (<see cref="Card"/>). If there is no such widget, nothing is darkened.
/// </summary>
public sealed class GuideVeil : Widget
{
    /// <summary>Width of the soft edge between the bright <see cref="Card"/> and the dark screen around it.</summary>
    private const float Rim = 40;

    private Rect clear;

    /// <summary>The widget that isn't darkened. If it moves, the bright area moves with it.</summary>
    public Widget? Card { get; private set; }

    public void LeaveClear(Widget? card)
    {
        Card = card;
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    protected override void Build(Shape shape, float alpha)
    {
        if (clear == default)
            return;
        var area = Area;
        ReadOnlySpan<float> x = [area.X, clear.X - Rim, clear.X, clear.Right, clear.Right + Rim, area.Right];
        ReadOnlySpan<float> y = [area.Y, clear.Y - Rim, clear.Y, clear.Top, clear.Top + Rim, area.Top];
        var dark = Color.WithAlpha(alpha).Packed;
        var none = Color.WithAlpha(0).Packed;
        shape.Use(Material.Interface, null);
        for (var row = 0; row < y.Length; row++)
        {
            for (var column = 0; column < x.Length; column++)
            {
                var isClear = column is 2 or 3 && row is 2 or 3;
                var corner = shape.Corner(Math.Clamp(x[column], area.X, area.Right), Math.Clamp(y[row], area.Y, area.Top), 0, 0, isClear ? none : dark);
                if (column > 0 && row > 0)
                    Fill(shape, corner, x.Length, isFalling: column < 3 == row < 3);
            }
        }
    }

    /// <summary>Draws one cell of the grid as two triangles.</summary>
    /// <param name="corner">Index of the vertex at the cell's upper right corner.</param>
    /// <param name="columns">Number of vertices in a row of the grid.</param>
    /// <param name="isFalling">Direction of the line between the two triangles. True: from the upper left to the lower right. False: from the lower
    /// left to the upper right. At the corners of the bright area, choose the line that doesn't touch the bright area. The corners then look
    /// rounded.</param>
    private static void Fill(Shape shape, int corner, int columns, bool isFalling)
    {
        var (left, below, across) = (corner - 1, corner - columns, corner - columns - 1);
        if (isFalling)
        {
            shape.Triangle(left, below, corner);
            shape.Triangle(left, across, below);
        }
        else
        {
            shape.Triangle(across, left, corner);
            shape.Triangle(across, corner, below);
        }
    }

    private void Follow()
    {
        var place = Card is { IsRunning: true } ? Bounds.Of(Card, Node) : default;
        if (place == clear)
            return;
        clear = place;
        Changed();
    }
}
