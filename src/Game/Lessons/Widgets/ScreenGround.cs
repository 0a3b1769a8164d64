using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// What can be read, looked at and tapped on the screen while the guide speaks and points. Its box, its bar and its hand ask here which of the places
/// that they could take hides least of it.
/// </summary>
internal sealed class ScreenGround
{
    /// <summary>Nobody reads anything paler.</summary>
    private const float Faintest = 0.1f;

    /// <summary>Print of this size heads what stands below it, and counts so many times more.</summary>
    private const float HeadingSize = 32;
    private const float HeadingWeight = 8;

    /// <summary>A picture may be covered rather than what is written, but not the face of who is shown.</summary>
    private const float PictureWeight = 0.25f;
    private const float FaceWeight = 3;

    /// <summary>Whatever is larger is the ground of a page or a scene.</summary>
    private const float LargestPicture = 1_000_000;

    /// <summary>A heading stands on a plate, of which so much belongs to it.</summary>
    private static readonly Vector2 plate = new(192, 48);

    /// <summary>A frame of this size is the ground of a window or a card.</summary>
    private static readonly Vector2 smallestGround = new(240, 240);

    /// <summary>Sprites of these widths are icons; smaller ones are ornaments, larger ones grounds.</summary>
    private const float SmallestIcon = 30;
    private const float LargestIcon = 160;

    /// <summary>Icons up to this width say as much as a word, and are hidden as a whole.</summary>
    private const float LargestSign = 64;

    /// <summary>So much a thing may hide before it takes the next place.</summary>
    private const float Habit = 20;

    private const float OtherButtonWeight = 0.2f;

    /// <summary>Where the face is in a painting of a person.</summary>
    private static readonly Rect face = new(0.4f, 0.56f, 0.2f, 0.32f);

    /// <summary>Words, numbers, small signs, and the bars beside them that tell how much there is of a thing.</summary>
    private readonly List<Rect> texts = [];
    private readonly List<Rect> headings = [];
    private readonly List<Rect> faces = [];
    private readonly List<Rect> pictures = [];

    /// <summary>What lies below these is not seen.</summary>
    private readonly List<Rect> grounds = [];
    private readonly List<Rect> buttons = [];

    /// <summary>Names on the map and the buttons around it: the rest there is known to everybody.</summary>
    private readonly List<Rect> ways = [];
    private readonly Node space;

    /// <summary>The guide's hand.</summary>
    private readonly Node? hand;

    /// <summary>Where the guide speaks: only its hand makes way for that.</summary>
    private readonly Rect speech;

    /// <summary>Where its hand points.</summary>
    private readonly Rect pointer;

    /// <param name="space">The node in whose space all places are told.</param>
    public ScreenGround(Node space)
    {
        this.space = space;
        if (space.GetInParents<MenuPanel>() is not { } guide)
            return;
        if (guide is TutorialControllerBase lesson)
        {
            hand = lesson.Hand;
            if (lesson.DialogObject is { Node.ActiveInTree: true, Frame: var box })
                speech = Bounds.Of(box, space);
            if (hand is { ActiveInTree: true })
                pointer = Bounds.Below(hand, space);
        }

        Add(guide.Node);
        var below = (MenuManager.Existing?.ShowPanels ?? []).Where(page => page.Depth < guide.Depth && page.PageName != TutorialSystem.MaskPage);
        foreach (var page in below.OrderByDescending(static page => page.Depth))
        {
            var isAroundWorld = page.Layer == TutorialSystem.WorldLayer;
            IsOverWorld |= page.Layer <= TutorialSystem.WorldLayer;
            var known = buttons.Count;
            if (Add(page.Node))
                return;
            if (isAroundWorld)
                ways.AddRange(buttons.Skip(known));
        }

        foreach (var panel in Panels.All.Reverse())
        {
            if (panel.IsInWorld)
                AddNames(panel);
            else if (!panel.IsVeiled && panel.Node.GetInParents<MenuPanel>() == null)
                AddScreen(panel);
        }
    }

    /// <summary>The player looks at the world or at a town, around which the main screen stands.</summary>
    public bool IsOverWorld { get; }

    /// <summary>How much there is to read and to look at in a place.</summary>
    public float SightsIn(Rect place) => Shared(texts, place) + FaceWeight * Shared(faces, place) + PictureWeight * Shared(pictures, place);

    /// <summary>The same for the guide's hand, which hides no words of its own. On another button than the one that it means it would mislead.</summary>
    /// <param name="place">Of the hand.</param>
    /// <param name="meant">What it points at.</param>
    public float SightsBelowHand(Rect place, Rect meant) =>
        SightsIn(place) + speech.Shared(place) + OtherButtonWeight * buttons.Where(button => !button.Contains(meant.Center)).Sum(button => button.Shared(place));

    /// <summary>The same as the first, headings above all, and how much of all buttons.</summary>
    public float AllIn(Rect place) => SightsIn(place) + HeadingWeight * Shared(headings, place) + Shared(buttons, place);

    /// <summary>How much of the names on the map, and of the buttons around it.</summary>
    public float WaysIn(Rect place) => Shared(ways, place);

    /// <summary>The largest card or window on which a thing lies, if its page has one. Whatever is as wide as the screen is none.</summary>
    public static Sprite? CardOf(Node thing) => FindCard(thing).Card;

    /// <summary>The same if it is one of several alike, among which the player would have to look for it.</summary>
    public static Widget? CardAmongOthers(Node thing) => FindCard(thing) is { IsOneOfMany: true, Card: var card } ? card : null;

    private static (Sprite? Card, bool IsOneOfMany) FindCard(Node thing)
    {
        if (thing.GetInParents<MenuPanel>()?.Node is not { } page)
            return default;
        var cards = page.AllBelow<Sprite>().FindAll(static sprite => sprite.IsRunning && IsGround(sprite) && sprite.Width < Screen.Width);
        var place = Bounds.Below(thing, page).Center;
        var found = cards.FindAll(card => Bounds.Of(card, page).Contains(place)).MaxBy(static card => card.Width * card.Height);
        return (found, found != null && cards.Exists(card => card != found && card.Size == found.Size && card.SpriteName == found.SpriteName));
    }

    /// <summary>The first of these heights in the middle of the screen, unless something of that size hides less at a later one.</summary>
    public float FreeHeight(Vector2 size, IEnumerable<float> heights) =>
        heights.Select((height, later) => (Height: height, Hidden: Hidden(Rect.Around(new Vector2(0, height), size)) + later * Habit))
            .MinBy(static place => place.Hidden).Height;

    private float Hidden(Rect place) => AllIn(place) + speech.Shared(place) + HeadingWeight * pointer.Shared(place);

    private static float Shared(List<Rect> things, Rect place) => things.Sum(thing => thing.Shared(place));

    private static bool IsPicture(Image image) => image.Width * image.Height < LargestPicture;

    private static bool IsIcon(Sprite sprite) => sprite.Width is >= SmallestIcon and <= LargestIcon && sprite.Picture is { Border.IsEmpty: true };

    private static bool IsBar(Sprite sprite) => sprite.Node.GetInParents<ProgressBar>()?.Foreground == sprite;

    private static bool IsGround(Sprite sprite) =>
        sprite.Width >= smallestGround.X && sprite.Height >= smallestGround.Y && sprite.Picture is { Border.IsEmpty: false };

    private static bool IsPerson(Image image) => image.Texture?.Name.Contains(Const.ResourcePath.CHARACTER_PAINT) == true;

    private static Rect Face(Image painting)
    {
        var area = painting.Area;
        var shown = painting.Uv;
        var (x, y) = (area.Width / shown.Width, area.Height / shown.Height);
        return new Rect(area.X + (face.X - shown.X) * x, area.Y + (face.Y - shown.Y) * y, face.Width * x, face.Height * y);
    }

    /// <summary>What the guide itself shows makes way, and nothing for it.</summary>
    private bool IsOfGuide(Widget widget) =>
        widget.Node.Parent == hand || widget.Node.GetInParents<TutorialDialogEntry>() != null
        || widget.Node.GetInParents<TutorialHintEntry>() != null || widget.Node.GetInParents<TutorialHintEffect>() != null;

    private bool IsSeen(Widget widget) =>
        widget.IsRunning && widget.VisibleAlpha > Faintest && widget.Panel?.Shows(widget) == true && !IsOfGuide(widget);

    private IEnumerable<Rect> Uncovered(IEnumerable<Rect> places) => places.Where(place => !grounds.Exists(ground => ground.Contains(place.Center)));

    private void AddNames(Panel panel)
    {
        if (Camera.Main?.Sees(panel.Node.Layer) != true)
            return;
        var names = panel.Widgets.OfType<Label>().Where(IsSeen).Select(name => Here(Bounds.OnScreen(name.PrintedArea, name.Node))).ToList();
        texts.AddRange(names);
        ways.AddRange(names);
    }

    private Rect Here(Rect seen)
    {
        var corner = space.ToLocal(new Vector3(seen.X, seen.Y, 0));
        return seen with { X = corner.X, Y = corner.Y };
    }

    /// <summary>Battles and duels have screens that are no pages.</summary>
    private void AddScreen(Panel panel) =>
        Add(panel.Widgets, panel.Widgets.Select(static widget => widget.Node.GetInParents<HitArea>()).OfType<HitArea>().Distinct());

    private bool Add(Node page) => Add(page.AllBelow<Widget>(), page.AllBelow<HitArea>());

    /// <returns>They have a ground of their own or dim the screen, as one of them catches every touch: nothing below counts.</returns>
    private bool Add(IEnumerable<Widget> widgets, IEnumerable<HitArea> areas)
    {
        var seen = widgets.Where(IsSeen).ToList();
        var paintings = seen.OfType<Image>().ToList();
        var sprites = seen.OfType<Sprite>().ToList();
        var icons = sprites.Where(IsIcon).ToLookup(static icon => icon.Width <= LargestSign);
        faces.AddRange(Uncovered(paintings.Where(IsPerson).Select(image => Bounds.Of(Face(image), image.Node, space))));
        pictures.AddRange(Uncovered(paintings.Where(IsPicture).Concat<Widget>(icons[false]).Select(picture => Bounds.Of(picture, space))));
        texts.AddRange(Uncovered(icons[true].Concat(sprites.Where(IsBar)).Select(sign => Bounds.Of(sign, space))));
        var written = seen.OfType<Label>().ToLookup(static label => label.FontSize >= HeadingSize, label => Bounds.Of(label.PrintedArea, label.Node, space));
        texts.AddRange(Uncovered(written[false].Concat(written[true])));
        headings.AddRange(Uncovered(written[true]).Select(static place => Rect.Around(place.Center, place.Size + plate)));
        var touched = areas.Where(static area => area.IsRunning && !HitTest.IsInvisible(area.Node)).ToLookup(static area => area.IsWholeScreen);
        var places = touched[false].Select(area => Bounds.Of(area.Area, area.Node, space));
        buttons.AddRange(Uncovered(places.Where(static place => place.Width * place.Height < LargestPicture)));
        grounds.AddRange(sprites.Where(IsGround).Select(sprite => Bounds.Of(sprite, space)));
        return touched[true].Any();
    }
}
