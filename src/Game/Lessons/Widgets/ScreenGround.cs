using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Finds out where the screen shows texts, pictures and buttons. The tutorial's dialog box, hint bar and hand use this to find the position where
/// they cover the least.
/// </summary>
internal sealed class ScreenGround
{
    /// <summary>Widgets with a lower alpha count as invisible.</summary>
    private const float Faintest = 0.1f;

    /// <summary>Labels with at least this font size count as headings.</summary>
    private const float HeadingSize = 32;
    private const float HeadingWeight = 8;

    /// <summary>
    /// How strongly the tutorial avoids covering pictures with its dialog box, hint bar or hand. For text, this value is 1, so the tutorial covers a
    /// picture rather than text of the same size.
    /// </summary>
    private const float PictureWeight = 0.25f;
    private const float FaceWeight = 3;

    /// <summary>
    /// Pictures and buttons with a larger area than this (width times height) count as backgrounds. The tutorial's dialog box, hint bar and hand may
    /// cover them.
    /// </summary>
    private const float LargestPicture = 1_000_000;

    /// <summary>The plate behind a heading is this much wider and higher than the heading's text.</summary>
    private static readonly Vector2 plate = new(192, 48);

    /// <summary>Minimum width and height of a sprite that counts as the background of a window or card.</summary>
    private static readonly Vector2 smallestGround = new(240, 240);

    /// <summary>
    /// Minimum width of an icon. The tutorial avoids covering icons. Narrower sprites are only ornaments, which the tutorial may cover.
    /// </summary>
    private const float SmallestIcon = 30;
    private const float LargestIcon = 160;

    /// <summary>
    /// Maximum width of a small icon. The tutorial avoids covering small icons as strictly as text. Wider icons count as pictures, which are less
    /// important.
    /// </summary>
    private const float LargestSign = 64;

    /// <summary>
    /// Penalty points that make <see cref="FreeHeight"/> prefer the first positions in its list. The first position gets none, the second gets this
    /// number, the third gets twice this number, and so on. Each position also gets points for the content that the widget would cover there. The
    /// position with the fewest points is chosen.
    /// </summary>
    private const float HeightPenalty = 20;

    private const float OtherButtonWeight = 0.2f;

    /// <summary>Position of the face in a character's painting, as shares of the painting's size.</summary>
    private static readonly Rect face = new(0.4f, 0.56f, 0.2f, 0.32f);

    /// <summary>Areas of text, numbers, small icons and progress bars.</summary>
    private readonly List<Rect> texts = [];
    private readonly List<Rect> headings = [];
    private readonly List<Rect> faces = [];
    private readonly List<Rect> pictures = [];

    /// <summary>Backgrounds of windows and cards. What lies below them isn't visible.</summary>
    private readonly List<Rect> grounds = [];
    private readonly List<Rect> buttons = [];

    /// <summary>
    /// Areas that the tutorial's dialog box should not cover while the player sees the map: the buttons around the map and the names on the map.
    /// </summary>
    private readonly List<Rect> ways = [];
    private readonly Node space;

    private readonly Node? hand;

    /// <summary>Area of the tutorial's dialog box.</summary>
    private readonly Rect speech;

    /// <summary>Area covered by the picture of a hand that points at a widget.</summary>
    private readonly Rect pointer;

    /// <param name="space">The node whose local coordinates are used for all areas.</param>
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

        // If the tutorial shows an image that fills the screen, nothing below the tutorial is visible.
        if (guide.Node.AllBelow<Image>().Exists(image => IsSeen(image) && image.Width >= Screen.Width && image.Height >= Screen.Height))
            return;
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

        // Add the texts and buttons that don't belong to a page: the names on the map, and the panels of battles and duels. The loop above only
        // covers pages.
        foreach (var panel in Panels.All.Reverse())
        {
            if (panel.IsInWorld)
                AddNames(panel);
            else if (!panel.IsVeiled && panel.Node.GetInParents<MenuPanel>() == null)
                AddPanel(panel);
        }
    }

    /// <summary>True if the player sees the world or a town. False if a page covers the screen.</summary>
    public bool IsOverWorld { get; }

    /// <summary>Returns how much an area overlaps with the texts, faces and pictures on the screen. Faces count most, and pictures least.</summary>
    public float SightsIn(Rect place) => Shared(texts, place) + FaceWeight * Shared(faces, place) + PictureWeight * Shared(pictures, place);

    /// <summary>
    /// Returns how much important content the tutorial's hand covers, such as texts, faces and buttons. The button that the hand points at doesn't
    /// count.
    /// </summary>
    /// <param name="place">Area of the hand.</param>
    /// <param name="meant">Area of the widget that the hand points at.</param>
    public float SightsBelowHand(Rect place, Rect meant) =>
        SightsIn(place) + speech.Shared(place) + OtherButtonWeight * buttons.Where(button => !button.Contains(meant.Center)).Sum(button => button.Shared(place));

    /// <summary>Returns how much important content an area covers, such as texts, faces and buttons. Headings count most.</summary>
    public float AllIn(Rect place) => SightsIn(place) + HeadingWeight * Shared(headings, place) + Shared(buttons, place);

    /// <summary>Returns how much an area overlaps with the labels and buttons of the map.</summary>
    public float WaysIn(Rect place) => Shared(ways, place);

    /// <summary>Returns the largest card or window that contains an object, or null. Windows as wide as the screen don't count.</summary>
    public static Sprite? CardOf(Node thing) => FindCard(thing).Card;

    /// <summary>
    /// Returns the card that contains the node, if the card is one of several that look the same, such as the entries of a list. Otherwise returns
    /// null.
    /// </summary>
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

    /// <summary>
    /// Chooses the vertical position at which a widget covers as little important content as possible. The widget is centered horizontally.
    /// </summary>
    /// <param name="heights">The possible vertical positions, the preferred one first.</param>
    public float FreeHeight(Vector2 size, IEnumerable<float> heights) =>
        heights.Select((height, later) => (Height: height, Hidden: Hidden(Rect.Around(new Vector2(0, height), size)) + later * HeightPenalty))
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

    /// <summary>
    /// Whether a widget belongs to the tutorial itself. Such widgets are ignored when the tutorial looks for free space on the screen, because they
    /// can move out of the way.
    /// </summary>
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

    private void AddPanel(Panel panel) =>
        Add(panel.Widgets, panel.Widgets.Select(static widget => widget.Node.GetInParents<HitArea>()).OfType<HitArea>().Distinct());

    private bool Add(Node page) => Add(page.AllBelow<Widget>(), page.AllBelow<HitArea>());

    /// <summary>Records where texts, pictures and buttons are, so that the tutorial can avoid covering them.</summary>
    /// <returns>True if one of the touch areas fills the whole screen. The player then can't touch anything below it.</returns>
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
