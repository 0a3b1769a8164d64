using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>A page inside the city hall or the mansion. Its building shows it, and is told when another should take its place.</summary>
public abstract class CourtPage : PopupPage
{
    /// <summary>Tells the guide of a moment that it may wait for.</summary>
    public void TellGuide(string moment) => TutorialSystem.Instance.SendEvent(PageName, moment, null);

    /// <summary>Lets the guide point at a piece of the page.</summary>
    public void ShowGuide(string name, Node piece) => TutorialSystem.Instance.SetData(PageName, name, piece);
}
