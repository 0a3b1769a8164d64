using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>Lists all resource points, or those of one type.</summary>
public sealed class ResourceListPanelUI : PopupPage
{
    public Node ColliderButton;
    public Button CloseButton;
    public Button ShowMonsterBtn;

    /// <summary>Tabs for the types of resources. Tab 0 shows all types; the index of every other tab is the number of its type.</summary>
    public UIButtonName[] OpBtns;
    public UIBetterWrapContent PointWrapContent;
    public Node NoPoints;

    protected override void _init_()
    {
        LeaveBy(ColliderButton, CloseButton.Node);
        UIButtonName.LetChoose(OpBtns, place => Filter(place == 0 ? ResourceType.RESOURCE_ALL : (ResourceType)place));
        ShowMonsterBtn.Click.Set(() => ResourceMonster.Open(Leave));
    }

    protected override void _prepare_() => Filter(InitialData as ResourceType? ?? ResourceType.RESOURCE_ALL);

    private void Filter(ResourceType kind)
    {
        var points = ListedResource.All(kind);
        UIButtonName.MarkChosen(OpBtns, kind == ResourceType.RESOURCE_ALL ? 0 : (int)kind);
        NoPoints.Active = points.Count == 0;
        PointWrapContent.Show(points, (ResourceListResource row, ListedResource point) => row.InitResource(point, () =>
        {
            Leave();
            point.Visit();
        }));
    }
}
