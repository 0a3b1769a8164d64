using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Tutorial;

/// <summary>
/// The dialog box of the tutorial, with the speaker's portrait and name and the text. It moves out of the way of what the player needs to see.
/// </summary>
public sealed class TutorialDialogEntry : Component
{
    /// <summary>When the dialog box moves away from a highlighted widget, it leaves this much space for the tutorial's hand.</summary>
    private const float Gap = 90;

    /// <summary>Minimum distance from the left and right edge of the screen.</summary>
    private const float Rim = 36;

    private const float SpaceForTopButtons = 170;

    /// <summary>Usual limit for the right edge of the box. Beyond it are the buttons that lead to the camp and the world.</summary>
    private const float RightEnd = 550;

    /// <summary>The box starts with this width and grows in steps until its text fits.</summary>
    private const float Narrowest = 600;
    private const float WidthStep = 120;

    /// <summary>The text is this much narrower than the box, because the portrait and the margins need space.</summary>
    private const float Beside = 276;
    private const float FrameWidth = 24;
    private const float FromCorner = 32;

    private const float StepUp = 60;
    private const int MaxStepsUp = 12;
    private const float StepAside = 120;
    private const int MaxStepsAside = 8;

    /// <summary>
    /// Penalty for each unit of distance between the dialog box and its usual position. Covered parts of the page add a penalty too. The box takes
    /// the position with the lowest total penalty.
    /// </summary>
    private const float DistancePenalty = 8;

    /// <summary>
    /// Bonus for the current position of the dialog box while the player is reading. The bonus is subtracted from the position's penalty (see <see
    /// cref="DistancePenalty"/>). So the dialog box doesn't move if another position is only slightly better.
    /// </summary>
    private const float StayBonus = 6000;

    /// <summary>
    /// Minimum overlap, as width times height, at which the dialog box counts as covering the highlighted widget. Smaller overlaps are ignored,
    /// because rounding errors can cause them when the box is directly next to the widget.
    /// </summary>
    private const float Touch = 1;

    private Vector3? home;
    private float widest;
    private double lookedAt;
    private Func<IEnumerable<Rect>>? areasToAvoid;

    public Sprite Frame;
    public Sprite Ground;

    /// <summary>Holds portrait, name and text. Its origin is the left edge of the box.</summary>
    public Node Speech;

    public Image Paint;
    public Label NameLabel;
    public Label Dialog;

    /// <summary>The symbol that asks the player to tap.</summary>
    public Node Next;

    /// <param name="content">The text of the line.</param>
    /// <param name="paintName">The speaker: "npc" or "hero" with a number, "player" or "governor".</param>
    public void SetDialog(string content, string paintName)
    {
        Dialog.Text = content;
        Fit();
        StandAside(isSpeaking: false);
        NameLabel.Text = "";
        StopTasks();
        StartTask(ShowSpeaker(paintName));
    }

    public void ShowOrHide(bool isShow) => Node.Active = isShow;

    /// <summary>Moves this box so that it doesn't cover the given area of the screen.</summary>
    public void StayClearOf(Rect place) => StandAside(() => [place]);

    /// <summary>Moves the dialog box so that it doesn't cover an area of the screen.</summary>
    /// <param name="place">The area that must stay visible.</param>
    /// <param name="whole">A larger area around the first one. It stays visible too if there is enough space.</param>
    public void StayClearOf(Rect place, Rect whole) => StandAside(() => [whole, place]);

    /// <summary>Moves the dialog box so that it doesn't cover the widget. Null allows the box to cover anything.</summary>
    public void StayClearOf(Widget? widget)
    {
        if (widget == null)
            StandAside(places: null);
        else
            StandAside(() => widget.IsDestroyed ? [] : [Bounds.Of(widget, Node.Parent!)]);
    }

    /// <summary>
    /// Moves the dialog box so that an object, for example a button, stays visible. If there is enough space, the whole card that contains the object
    /// stays visible.
    /// </summary>
    public void StayClearOfCard(Node thing)
    {
        var space = Node.Parent!;
        var card = ScreenGround.CardOf(thing);
        StandAside(Places);

        IEnumerable<Rect> Places()
        {
            if (card is { IsRunning: true })
                yield return Bounds.Of(card, space);
            if (!thing.IsDestroyed)
                yield return Bounds.Below(thing, space);
        }
    }

    /// <summary>
    /// Regularly checks whether this box covers anything important, and moves it if so. The pages below may change while the player is reading.
    /// </summary>
    protected override void OnUpdate()
    {
        if (Time.RealNow - lookedAt > TutorialControllerBase.LookSeconds)
            StandAside(isSpeaking: true);
    }

    private void StandAside(Func<IEnumerable<Rect>>? places)
    {
        areasToAvoid = places;
        StandAside(isSpeaking: places == null);
    }

    /// <summary>Moves the box to a place where it covers as little of the page as possible.</summary>
    /// <param name="isSpeaking">True if the player is already reading the text. The box then only moves if the new place is much better.</param>
    private void StandAside(bool isSpeaking)
    {
        lookedAt = Time.RealNow;
        var start = home ??= Node.LocalPosition;
        start.X = Math.Min(start.X + (Ground.Width - Narrowest) / 2, RightEnd - Ground.Width / 2);
        Vector2? currentOffset = isSpeaking ? (Node.LocalPosition - start).AsVector2() : null;
        Node.LocalPosition = start;
        if (Node.Get<Widget>() is not { } own)
            return;
        var area = Bounds.Of(own, Node.Parent!);
        var ground = new ScreenGround(Node.Parent!);

        // Move the dialog box so that it doesn't cover the largest of the areas. If there is no room for that, try the next smaller area.
        var offset = areasToAvoid == null
            ? FindOffset(area, null, currentOffset, ground)
            : areasToAvoid().Select(place => FindOffset(area, place, currentOffset, ground)).FirstOrDefault(static found => found != null);
        Node.LocalPosition += new Vector3(offset ?? Vector2.Zero, 0);
    }

    /// <summary>Makes the box as narrow as its text allows, so that it covers less of the page.</summary>
    private void Fit()
    {
        if (widest == 0)
            widest = Ground.Width;
        var width = Narrowest;
        TakeWidth(width);
        while (width < widest && (Dialog.CutsWord || Dialog.ShownSize < Dialog.FontSize))
        {
            width = Math.Min(width + WidthStep, widest);
            TakeWidth(width);
        }

        // Make the box one step wider if that saves a line.
        var height = Dialog.PrintedSize.Y;
        TakeWidth(Math.Min(width + WidthStep, widest));
        if (Dialog.PrintedSize.Y >= height)
            TakeWidth(width);
    }

    private void TakeWidth(float width)
    {
        Node.Get<Widget>()!.Width = width;
        Frame.Width = width + FrameWidth;
        Ground.Width = width;
        Dialog.Width = width - Beside;
        NameLabel.Width = width - Beside;
        Speech.LocalPosition = new Vector3(-width / 2, 0, 0);
        Next.LocalPosition = Next.LocalPosition with { X = width / 2 - FromCorner };
    }

    /// <summary>Returns how far the box should move from its usual position, so that it covers little of the page.</summary>
    /// <param name="areaToAvoid">Area that the box must not cover at all. If the box can't avoid this area, the method returns null.</param>
    private static Vector2? FindOffset(Rect usualArea, Rect? areaToAvoid, Vector2? currentOffset, ScreenGround ground)
    {
        var preferred = currentOffset ?? Vector2.Zero;
        if (IsFree(preferred) && (ground.IsOverWorld ? ground.WaysIn(Framed(preferred)) : ground.AllIn(Framed(preferred))) == 0)
            return preferred;
        var room = Rect.Around(Vector2.Zero, new Vector2(Screen.Width - 2 * Rim, Screen.Height) - usualArea.Size);
        if (ground.IsOverWorld)
            room = room with { Height = room.Height - SpaceForTopButtons };
        List<float> aside = [0, -usualArea.Center.X, room.X + Touch - usualArea.Center.X, room.Right - Touch - usualArea.Center.X];
        aside.AddRange(Enumerable.Range(1, MaxStepsAside).SelectMany(static steps => new[] { steps * StepAside, -steps * StepAside }));
        List<float> upOrDown = [0, .. Enumerable.Range(1, MaxStepsUp).Select(static steps => steps * StepUp)];
        var free = default(Rect);
        if (areaToAvoid is { } thing)
        {
            free = new Rect(thing.X - Gap, thing.Y - Gap, thing.Width + 2 * Gap, thing.Height + 2 * Gap);
            aside.AddRange([free.Right - usualArea.X, free.X - usualArea.Right]);
            upOrDown.AddRange([free.Top - usualArea.Y, free.Y - usualArea.Top]);
        }

        var ways = aside.SelectMany(x => upOrDown.Select(y => new Vector2(x, y)))
            .Where(way => room.Contains(usualArea.Center + way) && usualArea.Moved(way).Shared(free) < Touch)
            .Concat(new[] { preferred, Vector2.Zero }.Where(IsFree)).ToList();
        if (ways.Count == 0)
            return null;
        return ways.MinBy(Cost);

        float Cost(Vector2 way)
        {
            var coveredContent = ground.AllIn(Framed(way));
            var penalty = way.Length() * DistancePenalty;
            var bonus = way == currentOffset ? StayBonus : 0;
            return coveredContent + penalty - bonus;
        }

        Rect Framed(Vector2 way) => Rect.Around(usualArea.Center + way, usualArea.Size + new Vector2(FrameWidth));

        bool IsFree(Vector2 way) => areaToAvoid is not { } place || usualArea.Moved(way).Shared(place) < Touch;
    }

    private IEnumerator<Wait> ShowSpeaker(string paintName)
    {
        TutorialSpeaker? speaker;
        while ((speaker = TutorialSpeaker.Find(paintName)) == null)
            yield return Wait.Frame;
        NameLabel.Text = speaker.Value.Name;
        if (speaker.Value.Paint is { } paint)
            Util.SetCharacterPaint(Paint, paint);
    }
}
