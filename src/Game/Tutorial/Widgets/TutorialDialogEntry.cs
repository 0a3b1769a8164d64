using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Tutorial;

/// <summary>The box in which somebody speaks to the player: portrait, name and line.</summary>
public sealed class TutorialDialogEntry : Component
{
    /// <summary>Between the box and what it leaves free there is room for the finger.</summary>
    private const float Gap = 90;

    /// <summary>Whatever is larger is a page, not a card.</summary>
    private const float LargestCard = 620_000;

    private Vector3? home;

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
        NameLabel.Text = "";
        StopTasks();
        StartTask(ShowSpeaker(paintName));
    }

    public void ShowOrHide(bool isShow) => Node.Active = isShow;

    /// <summary>Leaves what lies at the bottom of the screen free, up to a height above the box's own place.</summary>
    public void StandAbove(float height)
    {
        StayClearOf(null);
        Node.LocalPosition += new Vector3(0, height, 0);
    }

    /// <summary>Leaves a widget free; without one the box goes back to its place.</summary>
    public void StayClearOf(Widget? widget)
    {
        Node.LocalPosition = home ??= Node.LocalPosition;
        if (widget != null && Node.Parent is { } parent)
            TryLeave(Bounds.Of(widget, parent));
    }

    /// <summary>Leaves a thing free, and where there is room for it all that belongs to it, such as the card on which a button stands.</summary>
    public void StayClearOfCard(Node thing)
    {
        StayClearOf(null);
        if (Node.Parent is not { } parent)
            return;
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

    /// <summary>Goes the shortest way on which nothing of the place is covered any more and the box stays on the screen, if there is one.</summary>
    private bool TryLeave(Rect taken)
    {
        if (Node.Get<Widget>() is not { } own)
            return true;
        var area = Bounds.Of(own, Node.Parent!);
        if (!area.Overlaps(taken))
            return true;
        Vector2[] ways =
        [
            new(0, taken.Top + Gap - area.Y),
            new(taken.Right + Gap - area.X, 0),
            new(taken.X - Gap - area.Right, 0),
            new(0, taken.Y - Gap - area.Top),
        ];
        var room = Rect.Around(Vector2.Zero, new Vector2(Screen.Width, Screen.Height) - area.Size);
        var free = ways.Where(way => room.Contains(area.Center + way)).ToList();
        if (free.Count == 0)
            return false;
        Node.LocalPosition += new Vector3(free.MinBy(static way => way.Length()), 0);
        return true;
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
