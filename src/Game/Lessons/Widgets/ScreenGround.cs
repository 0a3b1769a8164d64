using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// What can be read and tapped on the screen while the guide speaks and points. Its box, its bar and its hand ask here which of the places that they
/// could take hides least of it.
/// </summary>
internal sealed class ScreenGround
{
    /// <summary>Nobody reads anything paler.</summary>
    private const float Faintest = 0.1f;

    /// <summary>Print of this size heads what stands below it, and counts so many times more.</summary>
    private const float HeadingSize = 32;
    private const float HeadingWeight = 8;

    /// <summary>Where the face is in a painting of a person.</summary>
    private static readonly Rect face = new(0.4f, 0.56f, 0.2f, 0.32f);

    private readonly List<Rect> texts = [];
    private readonly List<Rect> headings = [];
    private readonly List<Rect> faces = [];
    private readonly List<Rect> buttons = [];
    private readonly Node space;

    /// <param name="space">The node in whose space all places are told.</param>
    public ScreenGround(Node space)
    {
        this.space = space;
        if (space.GetInParents<MenuPanel>() is not { } guide)
            return;
        Add(guide.Node);
        var below = (MenuManager.Existing?.ShowPanels ?? []).Where(page => page.Depth < guide.Depth && page.PageName != TutorialSystem.MaskPage);
        foreach (var page in below.OrderByDescending(static page => page.Depth))
        {
            IsOverWorld |= page.Layer <= TutorialSystem.WorldLayer;
            if (Add(page.Node))
                return;
        }

        // Battles and duels have screens that are no pages.
        foreach (var panel in Panels.All)
        {
            if (!panel.IsInWorld && !panel.IsVeiled && panel.Node.GetInParents<MenuPanel>() == null)
                Add(panel.Widgets.OfType<Label>(), panel.Widgets.Select(static widget => widget.Node.GetInParents<HitArea>()).OfType<HitArea>().Distinct());
        }
    }

    /// <summary>The player looks at the world or at a town, around which the main screen stands.</summary>
    public bool IsOverWorld { get; }

    /// <summary>How much text lies in a place.</summary>
    public float TextIn(Rect place) => texts.Sum(text => text.Shared(place));

    /// <summary>How much text, headings above all, and how much of all buttons and faces.</summary>
    public float AllIn(Rect place) =>
        TextIn(place) + HeadingWeight * headings.Sum(heading => heading.Shared(place)) + buttons.Concat(faces).Sum(thing => thing.Shared(place));

    private static Rect Printed(Label label)
    {
        var area = label.Area;
        var size = label.PrintedSize;
        var x = label.Align switch
        {
            TextAlign.Left => area.X,
            TextAlign.Right => area.Right - size.X,
            _ => area.Center.X - size.X / 2,
        };
        var y = label.VerticalAlign switch
        {
            VerticalAlign.Top => area.Top - size.Y,
            VerticalAlign.Bottom => area.Y,
            _ => area.Center.Y - size.Y / 2,
        };
        return new Rect(x, y, size.X, size.Y);
    }

    private static bool IsPerson(Image image) => image.Texture?.Name.Contains(Const.ResourcePath.CHARACTER_PAINT) == true;

    private static Rect Face(Image painting)
    {
        var area = painting.Area;
        var shown = painting.Uv;
        var (x, y) = (area.Width / shown.Width, area.Height / shown.Height);
        return new Rect(area.X + (face.X - shown.X) * x, area.Y + (face.Y - shown.Y) * y, face.Width * x, face.Height * y);
    }

    /// <summary>What the guide itself shows makes way, and nothing for it.</summary>
    private static bool IsOfGuide(Widget widget) =>
        widget.Node.GetInParents<TutorialDialogEntry>() != null || widget.Node.GetInParents<TutorialHintEntry>() != null;

    private bool Add(Node page)
    {
        var labels = new List<Label>();
        var areas = new List<HitArea>();
        var paintings = new List<Image>();
        page.CollectInChildren(labels);
        page.CollectInChildren(areas);
        page.CollectInChildren(paintings);
        faces.AddRange(paintings
            .Where(static image => image.IsRunning && image.VisibleAlpha > Faintest && IsPerson(image) && !IsOfGuide(image))
            .Select(image => Bounds.Of(Face(image), image.Node, space)));
        return Add(labels, areas);
    }

    /// <returns>They have a ground of their own or dim the screen, as one of them catches every touch: nothing below counts.</returns>
    private bool Add(IEnumerable<Label> labels, IEnumerable<HitArea> areas)
    {
        foreach (var label in labels.Where(static label => label.IsRunning && label.VisibleAlpha > Faintest && label.Panel?.Shows(label) == true && !IsOfGuide(label)))
        {
            var place = Bounds.Of(Printed(label), label.Node, space);
            texts.Add(place);
            if (label.FontSize >= HeadingSize)
                headings.Add(place);
        }

        var touched = areas.Where(static area => area.IsRunning).ToLookup(static area => area.IsWholeScreen);
        buttons.AddRange(touched[false].Select(area => Bounds.Of(area.Area, area.Node, space)));
        return touched[true].Any();
    }
}
