using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Items;

/// <summary>A window that shrinks to the height of its list and stays centered.</summary>
public sealed class FittingWindow : Component
{
    public Widget Rim;
    public Widget Background;

    private (float Height, float RimHeight, Vector3 Place)? whole;

    /// <summary>Shrinks the window so that there is no empty space below the rows of <paramref name="view"/>.</summary>
    public void Fit(ScrollView view, float heightOfRows)
    {
        var (height, rimHeight, place) = whole ??= (Background.Height, Rim.Height, Node.LocalPosition);
        var free = Math.Max(0, view.Panel.ClipSize.Y - heightOfRows);
        Background.Height = height - free;
        Rim.Height = rimHeight - free;
        Node.LocalPosition = place with { Y = place.Y - free / 2 };
    }
}
