using System.Numerics;
using Hufu.Engine;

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
    private static readonly List<Rect> areas = [];

    /// <summary>Counts how often covers came or went.</summary>
    public static int Changes { get; private set; }

    /// <summary>Looks anew where the covers are.</summary>
    public static void Measure()
    {
        areas.Clear();
        foreach (var cover in shown)
            areas.Add(cover.Area);
    }

    /// <summary>How much is seen of a name that takes this room on the screen: 0 to 1.</summary>
    public static float Visibility(Rect name)
    {
        var nearest = Margin;
        foreach (var area in areas)
        {
            var beside = Math.Max(area.X - name.Right, name.X - area.Right);
            var above = area.Y > UpperEdge ? area.Y - name.Top : Math.Max(area.Y - name.Top, name.Y - area.Top);
            nearest = Math.Min(nearest, Math.Max(beside, above));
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

    protected override void OnEnable()
    {
        shown.Add(this);
        Changes++;
    }

    protected override void OnDisable()
    {
        shown.Remove(this);
        Changes++;
    }

    private Rect Area
    {
        get
        {
            var (area, world) = (Node.Get<Widget>()!.Area, Node.World);
            var low = Vector2.Transform(new Vector2(area.X, area.Y), world);
            var high = Vector2.Transform(new Vector2(area.Right, area.Top), world);
            return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }
}
