using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Tutorial;

/// <summary>The box in which somebody speaks to the player: portrait, name and line.</summary>
public sealed class TutorialDialogEntry : Component
{
    private const float Gap = 90;

    private Vector3? home;

    public Image Paint;
    public Label NameLabel;
    public Label Dialog;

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

    /// <summary>Moves up as far as it takes to leave a widget free; without one it goes back to its place.</summary>
    public void StayClearOf(Widget? widget)
    {
        Node.LocalPosition = home ??= Node.LocalPosition;
        if (widget == null || Node.Get<Widget>() is not { } own || Node.Parent is not { } parent)
            return;
        var (taken, area) = (Bounds.Of(widget, parent), Bounds.Of(own, parent));
        if (area.Overlaps(taken))
            Node.LocalPosition += new Vector3(0, taken.Top + Gap - area.Y, 0);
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
