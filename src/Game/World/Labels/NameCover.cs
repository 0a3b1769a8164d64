using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>Marks a widget of the screen beside which the names on the map and the signs of a town fade, so that none is read by half.</summary>
public sealed class NameCover : Component
{
    /// <summary>A name this far away is seen in full.</summary>
    private const float Margin = 24;

    /// <summary>Covers that lie wholly above this height hide what is above them too, and make names sink from so far beside them.</summary>
    private const float UpperEdge = 250;
    private const float LowerEdge = -250;
    private const float Slope = 90;

    private static readonly List<NameCover> shown = [];
    private static List<Rect> areas = [];
    private static List<Rect> before = [];

    /// <summary>Looks anew where the covers are; true if any has come, gone or moved.</summary>
    /// <param name="page">Only those of this page count, which hides all others.</param>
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

    /// <summary>How much is seen of a name that takes this room on the screen: 0 to 1.</summary>
    public static float Visibility(Rect name)
    {
        var nearest = Margin;
        foreach (var area in areas)
        {
            var hidden = area.Y > UpperEdge ? area with { Height = Screen.Height } : area;
            nearest = Math.Min(nearest, name.DistanceTo(hidden));
        }

        return Math.Max(0, nearest) / Margin;
    }

    /// <summary>
    /// How far a name has to sink to come out below the covers at the upper edge, as far as it may. Beside a cover it
    /// sinks by and by, so that it never jumps while it can be read.
    /// </summary>
    public static float Sinking(Rect name, float most)
    {
        var sinking = 0f;
        foreach (var area in areas)
        {
            if (area.Y > UpperEdge)
                sinking = Math.Max(sinking, (name.Top + Margin - area.Y) * Nearness(name, area));
        }

        return Math.Min(sinking, most);
    }

    /// <summary>The same for the covers at the lower edge: how far it has to rise.</summary>
    public static float Rising(Rect name, float most)
    {
        var rising = 0f;
        foreach (var area in areas)
        {
            if (area.Top < LowerEdge)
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
