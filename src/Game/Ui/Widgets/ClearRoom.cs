using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Finds a free place for widgets that appear for a short time, so that they hide no button and no heading.</summary>
public static class ClearRoom
{
    /// <summary>Anything larger is the background of a page, not a button.</summary>
    private const float LargestButton = 200_000;

    /// <summary>Minimum font size of a page's heading.</summary>
    private const int Heading = 32;

    /// <summary>Returns the place that hides the smallest part of all buttons and headings. If several are equal, returns the first.</summary>
    /// <param name="places">Nodes that all have the same parent.</param>
    /// <param name="covered">The area that will be covered, relative to each place.</param>
    public static Node Among(IReadOnlyList<Node> places, Rect covered)
    {
        var space = places[0].Parent!;
        var signs = Buttons(space).Concat(Words(space, Heading)).ToList();
        return places.MinBy(place => signs.Sum(sign => sign.Shared(At(place.LocalPosition.AsVector2()))))!;

        Rect At(Vector2 place) => Rect.Around(place + covered.Center, covered.Size);
    }

    /// <summary>
    /// Returns the area beside a widget that hides the least of what can be tapped or read. If several are equal, returns the first.
    /// </summary>
    /// <param name="rooms">The possible areas, in the widget's own coordinates.</param>
    public static Rect Beside(Node thing, IEnumerable<Rect> rooms)
    {
        var signs = Buttons(thing).Concat(Words(thing)).Where(static sign => sign.Width * sign.Height > 0).ToList();
        return rooms.MinBy(room => signs.Sum(sign => sign.Shared(room) / (sign.Width * sign.Height)));
    }

    /// <summary>Returns the areas of all buttons, including those that are still fading in.</summary>
    private static IEnumerable<Rect> Buttons(Node space) => Seen<HitArea>()
        .Where(area => area.IsRunning && area.Node != space)
        .Select(area => Bounds.Of(area.Area, area.Node, space))
        .Where(static button => button.Width * button.Height < LargestButton);

    private static IEnumerable<Rect> Words(Node space, int smallest = 0) => Seen<Label>()
        .Where(label => label.VisibleAlpha > 0 && label.Text.Length > 0 && label.FontSize >= smallest)
        .Select(label => Bounds.Of(label, space));

    private static List<T> Seen<T>()
        where T : Component
    {
        var seen = new List<T>();
        foreach (var page in MenuManager.Instance.ShowPanels.Where(static page => !page.IsAside))
            page.Node.CollectInChildren(seen);
        seen.RemoveAll(static thing => thing.Node.GetInParents<Panel>() is { IsVeiled: true });
        return seen;
    }
}
