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

    /// <summary>It is as wide as its line needs, and grows in such steps.</summary>
    private const float Narrowest = 600;
    private const float Step = 120;

    /// <summary>Beside the line: the portrait and a margin, and the frame around all.</summary>
    private const float Beside = 248;
    private const float FrameWidth = 24;
    private const float FromCorner = 32;

    /// <summary>Whatever is larger is a page, not a card.</summary>
    private const float LargestCard = 620_000;

    /// <summary>Other heights that it tries.</summary>
    private const float Lift = 60;
    private const int Lifts = 12;

    /// <summary>So much it may hide before it goes a unit further.</summary>
    private const float Habit = 20;

    /// <summary>Places that only touch each other don't cover anything.</summary>
    private const float Touch = 1;

    private Vector3? home;
    private float widest;

    /// <summary>Leaves what it was told to leave, also when the next line has another size.</summary>
    private Action? leave;

    public Sprite Frame;
    public Sprite Ground;

    /// <summary>Portrait, name and line, which begin at the left side.</summary>
    public Node Speech;

    public Image Paint;
    public Label NameLabel;
    public Label Dialog;

    /// <summary>Asks for a tap.</summary>
    public Node Next;

    /// <summary>The line stays until the player has tapped; otherwise it goes when he has done what it is about.</summary>
    public bool IsAsking
    {
        get => Next.Active;
        set => Next.Active = value;
    }

    /// <param name="content">The line.</param>
    /// <param name="paintName">Who speaks: "npc" or "hero" with a number, "player" or "governor".</param>
    public void SetDialog(string content, string paintName)
    {
        Dialog.Text = content;
        Fit();
        StandAside();
        NameLabel.Text = "";
        StopTasks();
        StartTask(ShowSpeaker(paintName));
    }

    public void ShowOrHide(bool isShow) => Node.Active = isShow;

    /// <summary>Leaves a place of the screen free.</summary>
    public void StayClearOf(Rect place) => StandAside(() => TryLeave(place));

    /// <summary>Leaves a widget free; without one the box goes back to its place.</summary>
    public void StayClearOf(Widget? widget) => StandAside(widget == null ? null : () => TryLeave(Bounds.Of(widget, Node.Parent!)));

    /// <summary>Leaves a thing free, and where there is room for it all that belongs to it, such as the card on which a button stands.</summary>
    public void StayClearOfCard(Node thing) => StandAside(() => LeaveCard(thing));

    private void StandAside(Action? way)
    {
        leave = way;
        StandAside();
    }

    private void StandAside()
    {
        Node.LocalPosition = home ??= Node.LocalPosition;
        leave?.Invoke();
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

    private void LeaveCard(Node thing)
    {
        var parent = Node.Parent!;
        var own = Bounds.Below(thing, parent);
        var card = own;
        for (var around = thing.Parent; around != null; around = around.Parent)
        {
            var wider = Bounds.Below(around, parent);
            if (wider.Width * wider.Height > LargestCard)
                break;
            card = wider;
        }

        if (!TryLeave(card))
            TryLeave(own);
    }

    /// <summary>
    /// Goes to a place on the screen where nothing of the taken one is covered any more, if there is one: not far, and where it hides little else.
    /// Around the world and the towns the main screen may be hidden, as everybody knows it.
    /// </summary>
    private bool TryLeave(Rect taken)
    {
        if (Node.Get<Widget>() is not { } own)
            return true;
        var area = Bounds.Of(own, Node.Parent!);
        var ground = new ScreenGround(Node.Parent!);
        if (!area.Overlaps(taken) && (ground.IsOverWorld || ground.AllIn(area) == 0))
            return true;
        var free = new Rect(taken.X - Gap, taken.Y - Gap, taken.Width + 2 * Gap, taken.Height + 2 * Gap);
        var room = Rect.Around(Vector2.Zero, new Vector2(Screen.Width, Screen.Height) - area.Size);
        float[] aside = [0, free.Right - area.X, free.X - area.Right, -area.Center.X, room.X + Rim - area.Center.X, room.Right - Rim - area.Center.X];
        float[] upOrDown = [0, free.Top - area.Y, free.Y - area.Top, .. Enumerable.Range(1, Lifts).Select(static lift => lift * Lift)];
        var ways = aside.SelectMany(x => upOrDown.Select(y => new Vector2(x, y)))
            .Where(way => room.Contains(area.Center + way) && Moved(way).Shared(way == default ? taken : free) < Touch).ToList();
        if (ways.Count == 0)
            return false;
        Node.LocalPosition += new Vector3(ways.MinBy(way => ground.AllIn(Moved(way)) + way.Length() * Habit), 0);
        return true;

        Rect Moved(Vector2 way) => area with { X = area.X + way.X, Y = area.Y + way.Y };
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
