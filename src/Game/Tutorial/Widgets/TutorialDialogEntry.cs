using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Tutorial;

/// <summary>The box in which somebody speaks to the player: portrait, name and line.</summary>
public sealed class TutorialDialogEntry : Component
{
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
