using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Finds room for what comes by itself and goes again, so that it hides no button and no heading.</summary>
public static class ClearRoom
{
    /// <summary>Whatever is larger is the ground of a page.</summary>
    private const float LargestButton = 200_000;

    /// <summary>Print of this size heads a page.</summary>
    private const int Heading = 32;

    /// <summary>The place where the least of all buttons and headings is hidden; of several alike the first.</summary>
    /// <param name="places">All below the same node.</param>
    /// <param name="covered">What is covered around each place.</param>
    public static Node Among(IReadOnlyList<Node> places, Rect covered)
    {
        var space = places[0].Parent!;
        var signs = Buttons(space).Concat(Words(space, Heading)).ToList();
        return places.MinBy(place => signs.Sum(sign => sign.Shared(At(place.LocalPosition.AsVector2()))))!;

        Rect At(Vector2 place) => Rect.Around(place + covered.Center, covered.Size);
    }

    /// <summary>The room beside a thing that hides the least of what can be tapped or read; of several alike the first.</summary>
    /// <param name="rooms">In the space of the thing.</param>
    public static Rect Beside(Node thing, IEnumerable<Rect> rooms)
    {
        var signs = Buttons(thing).Concat(Words(thing)).Where(static sign => sign.Width * sign.Height > 0).ToList();
        return rooms.MinBy(room => signs.Sum(sign => sign.Shared(room) / (sign.Width * sign.Height)));
    }

    /// <summary>Also those that are only fading in.</summary>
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
