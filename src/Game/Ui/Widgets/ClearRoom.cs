using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Finds room for what comes by itself and goes again, so that it hides no button.</summary>
public static class ClearRoom
{
    /// <summary>Whatever is larger is the ground of a page.</summary>
    private const float LargestButton = 200_000;

    /// <summary>The place where the least of all buttons is hidden; of several alike the first.</summary>
    /// <param name="places">All below the same node.</param>
    /// <param name="covered">What is covered around each place.</param>
    public static Node Among(IReadOnlyList<Node> places, Rect covered)
    {
        var areas = new List<HitArea>();
        foreach (var page in MenuManager.Instance.ShowPanels.Where(static page => !page.IsAside))
            page.Node.CollectInChildren(areas);
        var space = places[0].Parent!;
        var buttons = areas.Where(static area => area.IsRunning).Select(area => Bounds.Of(area.Area, area.Node, space))
            .Where(static button => button.Width * button.Height < LargestButton).ToList();
        return places.MinBy(place => buttons.Sum(button => button.Shared(At(place.LocalPosition.AsVector2()))))!;

        Rect At(Vector2 place) => Rect.Around(place + covered.Center, covered.Size);
    }
}
