using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Items;

/// <summary>One way to get an item.</summary>
public sealed class WayItemUI : Component
{
    public Button GoOnButton;

    /// <summary>
    /// Says how the player can unlock this way to get the item, for example "Opens at level 8". Shown instead of <see cref="GoOnButton"/> while the
    /// way is locked.
    /// </summary>
    public Label Closed;

    public Sprite WayItemIcon;
    public Label WayItemName;
    public Label WayItemDes;

    public void Show(SourceItemSourceData way, int cityId, Action<GoalType> go)
    {
        var city = way.WayType == GoalType.VISIT_HERO ? WorldCityCityTable.Instance.findById(cityId) : null;
        WayItemName.Text = city == null ? Util._T(way.Name) : Wording.Beside(Util._T(way.Name), Util._T(city.LocName));
        WayItemDes.Text = Util._T(way.Des);
        WayItemIcon.SpriteName = Util.GetWayIconByType(way.WayType);
        GoalRoutes.ShowWay(GoOnButton, Closed, way.WayType, isWanted: true);
        GoOnButton.Click.Set(() => go(way.WayType));
    }
}
