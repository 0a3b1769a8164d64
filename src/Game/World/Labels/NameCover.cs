using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>
/// Names on maps, in towns and in sieges fade out when they come near a widget with this component. Otherwise, the widget could cover half of a name.
/// </summary>
public sealed class NameCover : Component
{
    /// <summary>Distance from a widget with a <see cref="NameCover"/> at which names on the map begin to fade. Closer names are fainter.</summary>
    private const float Margin = 24;

    private const float TopBeginsAt = 250;
    private const float BottomBeginsAt = -250;
    private const float Slope = 90;

    private static readonly List<NameCover> shown = [];
    private static List<Rect> areas = [];
    private static List<Rect> before = [];

    /// <summary>
    /// Finds out which areas of the screen are covered by widgets with this component. Returns true if the areas have changed since the last call.
    /// </summary>
    /// <param name="page">Only looks at widgets on this page. Null to look at widgets on all pages. Pass a page if it hides all the others.</param>
    public static bool Measure(MenuPanel? page = null)
    {
        (areas, before) = (before, areas);
        areas.Clear();
        foreach (var cover in shown)
        {
            if (page == null || cover.Node.GetInParents<MenuPanel>() == page)
                areas.Add(cover.Area);
        }

        return !CollectionsMarshal.AsSpan(areas).SequenceEqual(CollectionsMarshal.AsSpan(before));
    }

    /// <summary>Returns the opacity of a name, from 0 to 1. Names fade out near the widgets that have this component.</summary>
    /// <param name="name">Area of the name on the screen.</param>
    public static float Visibility(Rect name)
    {
        var nearest = Margin;
        foreach (var area in areas)
        {
            // If the widget is near the top of the screen, also hide the names between the widget and the edge of the screen.
            var hidden = area.Y > TopBeginsAt ? area with { Height = Screen.Height } : area;
            nearest = Math.Min(nearest, name.DistanceTo(hidden));
        }

        return Math.Max(0, nearest) / Margin;
    }

    /// <summary>
    /// Returns how far a name on the map must move down to stay clear of widgets at the top of the screen. Only widgets with a <see
    /// cref="NameCover"/> count. If a name comes near a widget from the side, the name moves down gradually, without a jump.
    /// </summary>
    /// <param name="name">Area of the name on the screen.</param>
    /// <param name="most">The largest distance to return.</param>
    public static float Sinking(Rect name, float most)
    {
        var sinking = 0f;
        foreach (var area in areas)
        {
            if (area.Y > TopBeginsAt)
                sinking = Math.Max(sinking, (name.Top + Margin - area.Y) * Nearness(name, area));
        }

        return Math.Min(sinking, most);
    }

    /// <summary>
    /// Returns how far a name on the map must move up to stay clear of widgets at the lower edge of the screen. Only widgets with a <see
    /// cref="NameCover"/> count.
    /// </summary>
    /// <param name="most">The largest distance to return.</param>
    public static float Rising(Rect name, float most)
    {
        var rising = 0f;
        foreach (var area in areas)
        {
            if (area.Top < BottomBeginsAt)
                rising = Math.Max(rising, (area.Top + Margin - name.Y) * Nearness(name, area));
        }

        return Math.Min(rising, most);
    }

    private static float Nearness(Rect name, Rect area) =>
        Math.Clamp(1 - (Math.Max(area.X - name.Right, name.X - area.Right) - Margin) / Slope, 0, 1);

    protected override void OnEnable() => shown.Add(this);

    protected override void OnDisable() => shown.Remove(this);

    private Rect Area
    {
        get
        {
            var area = Node.Get<Widget>()!.Area;
            var world = Node.World;
            var low = Vector2.Transform(new Vector2(area.X, area.Y), world);
            var high = Vector2.Transform(new Vector2(area.Right, area.Top), world);
            return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }
}
