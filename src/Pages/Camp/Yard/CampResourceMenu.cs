using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>The list below the currency bar that shows where to get resources.</summary>
public sealed class CampResourceMenu : PagePart
{
    public Button ResourceButton;
    public Node ResourceObj;

    /// <summary>Invisible area that covers the screen behind the open list. A click on this area closes the list.</summary>
    public Node WidgetBoxColliderButton;

    public Button GetWayProvisionsButton;
    public Button GetWayWoodButton;
    public Button GetWayStoneButton;
    public Button GetWayIronButton;

    public bool IsOpen => ResourceObj.Active;

    public void Show(bool isOpen) => ResourceObj.Active = WidgetBoxColliderButton.Active = isOpen;

    protected override void OnWake()
    {
        ResourceButton.Click.Set(() => Show(!IsOpen));
        Events.Of(WidgetBoxColliderButton).Click.Set(Refresh);
        GetWayProvisionsButton.Click.Set(Good.Provisions.ShowWays);
        GetWayWoodButton.Click.Set(Good.Wood.ShowWays);
        GetWayStoneButton.Click.Set(Good.Stone.ShowWays);
        GetWayIronButton.Click.Set(Good.Iron.ShowWays);
    }

    protected override void Refresh() => Show(false);
}
