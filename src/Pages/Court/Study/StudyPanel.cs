using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>A window over the page of studies.</summary>
public abstract class StudyPanel : SubPanel
{
    public Node ColliderObject;
    public Button CancelButton;

    protected CityMansionLearnUI Page => Node.GetInParents<CityMansionLearnUI>()!;

    public virtual void Hide() => Node.Active = false;

    /// <summary>The player wants to leave it.</summary>
    protected virtual void Close() => Hide();

    protected override void OnWake()
    {
        Events.Of(ColliderObject).Click.Set(Close);
        CancelButton.Click.Set(Close);
    }
}
