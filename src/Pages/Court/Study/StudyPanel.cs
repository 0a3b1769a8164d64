using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>A window on the page where one hero teaches another.</summary>
public abstract class StudyPanel : SubPanel
{
    public Node ColliderObject;
    public Button CancelButton;

    protected CityMansionLearnUI Page => Node.GetInParents<CityMansionLearnUI>()!;

    public virtual void Hide() => Node.Active = false;

    /// <summary>Called when the player clicks the close button or a place outside the window.</summary>
    protected virtual void Close() => Hide();

    protected override void OnWake()
    {
        Events.Of(ColliderObject).Click.Set(Close);
        CancelButton.Click.Set(Close);
    }
}
