using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Tutorial;

/// <summary>The box in which somebody speaks to the player: portrait, name and line.</summary>
public sealed class TutorialDialogEntry : Component
{
    /// <summary>Between the box and what it leaves free there is room for the finger.</summary>
    private const float Gap = 90;

    /// <summary>From the sides of the screen, beside the frame.</summary>
    private const float Rim = 36;

    /// <summary>Around the world the upper buttons and their names stand so far down; the portrait rises over the box.</summary>
    private const float UpperRow = 170;

    /// <summary>Right of its own place are the buttons to camp and world.</summary>
    private const float RightEnd = 550;

    /// <summary>It is as wide as its line needs, and grows in such steps.</summary>
    private const float Narrowest = 600;
    private const float Step = 120;

    /// <summary>Beside the line: the portrait and a margin, and the frame around all.</summary>
    private const float Beside = 248;
    private const float FrameWidth = 24;
    private const float FromCorner = 32;

    /// <summary>Other heights that it tries.</summary>
    private const float Lift = 60;
    private const int Lifts = 12;

    /// <summary>Other places beside its own.</summary>
    private const float Shift = 120;
    private const int Shifts = 8;

    /// <summary>So much it may hide before it goes a unit further.</summary>
    private const float Habit = 8;

    /// <summary>So much less another place must hide before it leaves one in the middle of a line.</summary>
    private const float Rest = 6000;

    /// <summary>Places that only touch each other don't cover anything.</summary>
    private const float Touch = 1;

    private Vector3? home;
    private float widest;
    private double lookedAt;

    /// <summary>The places that it was told to leave free, the dearest first: one of them is left, also when the next line has another size.</summary>
    private Func<IEnumerable<Rect>>? taken;

    public Sprite Frame;
    public Sprite Ground;

    /// <summary>Portrait, name and line, which begin at the left side.</summary>
    public Node Speech;

    public Image Paint;
    public Label NameLabel;
    public Label Dialog;

    /// <summary>Asks for a tap.</summary>
    public Node Next;

    /// <param name="content">The line.</param>
    /// <param name="paintName">Who speaks: "npc" or "hero" with a number, "player" or "governor".</param>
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

    /// <summary>Leaves a place of the screen free.</summary>
    public void StayClearOf(Rect place) => StandAside(() => [place]);

    /// <param name="place">What has to be seen.</param>
    /// <param name="whole">What belongs to it, if there is room.</param>
    public void StayClearOf(Rect place, Rect whole) => StandAside(() => [whole, place]);

    /// <summary>Leaves a widget free; without one nothing any more.</summary>
    public void StayClearOf(Widget? widget)
    {
        if (widget == null)
            StandAside(places: null);
        else
            StandAside(() => widget.IsDestroyed ? [] : [Bounds.Of(widget, Node.Parent!)]);
    }

    /// <summary>Leaves a thing free, and where there is room for it all that belongs to it, such as the card on which a button stands.</summary>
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

    /// <summary>What lies below changes while it speaks.</summary>
    protected override void OnUpdate()
    {
        if (Time.RealNow - lookedAt > TutorialControllerBase.LookSeconds)
            StandAside(isSpeaking: true);
    }

    private void StandAside(Func<IEnumerable<Rect>>? places)
    {
        taken = places;
        StandAside(isSpeaking: places == null);
    }

    /// <param name="isSpeaking">The player reads: it stays where it is unless that hides much.</param>
    private void StandAside(bool isSpeaking)
    {
        lookedAt = Time.RealNow;
        var start = home ??= Node.LocalPosition;
        start.X = Math.Min(start.X + (Ground.Width - Narrowest) / 2, RightEnd - Ground.Width / 2);
        Vector2? present = isSpeaking ? (Node.LocalPosition - start).AsVector2() : null;
        Node.LocalPosition = start;
        if (Node.Get<Widget>() is not { } own)
            return;
        var area = Bounds.Of(own, Node.Parent!);
        var ground = new ScreenGround(Node.Parent!);
        var way = taken == null
            ? WayFrom(area, null, present, ground)
            : taken().Select(place => WayFrom(area, place, present, ground)).FirstOrDefault(static found => found != null);
        Node.LocalPosition += new Vector3(way ?? Vector2.Zero, 0);
    }

    /// <summary>The narrowest box in which the line has its room hides least of the page.</summary>
    private void Fit()
    {
        if (widest == 0)
            widest = Ground.Width;
        var width = Narrowest;
        TakeWidth(width);
        while (width < widest && (Dialog.CutsWord || Dialog.ShownSize < Dialog.FontSize))
        {
            width = Math.Min(width + Step, widest);
            TakeWidth(width);
        }

        // A step more is worth it for a line less.
        var height = Dialog.PrintedSize.Y;
        TakeWidth(Math.Min(width + Step, widest));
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

    /// <summary>
    /// The way to a place on the screen where nothing of the taken one is covered, if there is one: not far, and where it hides little else.
    /// Around the world and the towns only the ways that lead on count: everybody knows the rest of the main screen.
    /// </summary>
    private static Vector2? WayFrom(Rect area, Rect? taken, Vector2? present, ScreenGround ground)
    {
        var usual = present ?? Vector2.Zero;
        if (IsFree(usual) && (ground.IsOverWorld ? ground.WaysIn(Framed(usual)) : ground.AllIn(Framed(usual))) == 0)
            return usual;
        var room = Rect.Around(Vector2.Zero, new Vector2(Screen.Width - 2 * Rim, Screen.Height) - area.Size);
        if (ground.IsOverWorld)
            room = room with { Height = room.Height - UpperRow };
        List<float> aside = [0, -area.Center.X, room.X + Touch - area.Center.X, room.Right - Touch - area.Center.X];
        aside.AddRange(Enumerable.Range(1, Shifts).SelectMany(static shift => new[] { shift * Shift, -shift * Shift }));
        List<float> upOrDown = [0, .. Enumerable.Range(1, Lifts).Select(static lift => lift * Lift)];
        var free = default(Rect);
        if (taken is { } thing)
        {
            free = new Rect(thing.X - Gap, thing.Y - Gap, thing.Width + 2 * Gap, thing.Height + 2 * Gap);
            aside.AddRange([free.Right - area.X, free.X - area.Right]);
            upOrDown.AddRange([free.Top - area.Y, free.Y - area.Top]);
        }

        var ways = aside.SelectMany(x => upOrDown.Select(y => new Vector2(x, y)))
            .Where(way => room.Contains(area.Center + way) && area.Moved(way).Shared(free) < Touch)
            .Concat(new[] { usual, Vector2.Zero }.Where(IsFree)).ToList();
        if (ways.Count == 0)
            return null;
        return ways.MinBy(way => ground.AllIn(Framed(way)) + way.Length() * Habit - (way == present ? Rest : 0));

        Rect Framed(Vector2 way) => Rect.Around(area.Center + way, area.Size + new Vector2(FrameWidth));

        bool IsFree(Vector2 way) => taken is not { } place || area.Moved(way).Shared(place) < Touch;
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
