using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Finds a place on the screen for widgets that appear for a short time, so that they don't hide buttons and headings.</summary>
public static class ClearRoom
{
    /// <summary>Maximum area of a button (width times height). Larger touchable areas are the backgrounds of pages.</summary>
    private const float LargestButton = 200_000;

    /// <summary>Labels with at least this font size count as headings.</summary>
    private const int Heading = 32;

    /// <summary>
    /// Chooses the place where a widget hides as little as possible of the buttons and headings. If several places are equally good, chooses the
    /// first one.
    /// </summary>
    /// <param name="places">Nodes at the possible places. They must all have the same parent.</param>
    /// <param name="covered">The area that the widget covers, relative to the chosen place.</param>
    public static Node Among(IReadOnlyList<Node> places, Rect covered)
    {
        var space = places[0].Parent!;
        var signs = Buttons(space).Concat(Words(space, Heading)).ToList();
        return places.MinBy(place => signs.Sum(sign => sign.Shared(At(place.LocalPosition.AsVector2()))))!;

        Rect At(Vector2 place) => Rect.Around(place + covered.Center, covered.Size);
    }

    /// <summary>
    /// Chooses an area for a new widget, so that the widget hides as little as possible of the buttons and texts on the screen. If several areas are
    /// equally good, chooses the first one.
    /// </summary>
    /// <param name="thing">The node in whose coordinates the areas are given.</param>
    /// <param name="rooms">The possible areas, the preferred ones first.</param>
    /// <param name="lowestLayer">Pages on lower layers don't count.</param>
    public static Rect Beside(Node thing, IEnumerable<Rect> rooms, int lowestLayer = 0)
    {
        var signs = Buttons(thing, lowestLayer).Concat(Words(thing, lowestLayer: lowestLayer)).Where(static sign => sign.Width * sign.Height > 0).ToList();
        return rooms.MinBy(room => signs.Sum(sign => sign.Shared(room) / (sign.Width * sign.Height)));
    }

    /// <summary>Returns the areas of all buttons, including invisible ones, because they may be fading in.</summary>
    private static IEnumerable<Rect> Buttons(Node space, int lowestLayer = 0) => Seen<HitArea>(lowestLayer)
        .Where(area => area.IsRunning && area.Node != space)
        .Select(area => Bounds.Of(area.Area, area.Node, space))
        .Where(static button => button.Width * button.Height < LargestButton);

    private static IEnumerable<Rect> Words(Node space, int smallest = 0, int lowestLayer = 0) => Seen<Label>(lowestLayer)
        .Where(label => label.VisibleAlpha > 0 && label.Text.Length > 0 && label.FontSize >= smallest)
        .Select(label => Bounds.Of(label, space));

    private static List<T> Seen<T>(int lowestLayer)
        where T : Component
    {
        var seen = new List<T>();
        foreach (var page in MenuManager.Instance.ShowPanels.Where(page => !page.IsAside && page.Layer >= lowestLayer))
            page.Node.CollectInChildren(seen);
        seen.RemoveAll(static thing => thing.Node.GetInParents<Panel>() is { IsVeiled: true });
        return seen;
    }
}
