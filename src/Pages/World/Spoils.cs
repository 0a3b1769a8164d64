/*
 * Turns award ids into items and spreads them over a fixed row of cells, hiding the cells that are
 * left over.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.World;

/// <summary>Shows the possible awards for a victory. Layouts include it as the part "spoils".</summary>
public sealed class Spoils : Component
{
    public Grid Row;
    public AwardItemUI[] Cells;

    public void Show(params int[] awards)
    {
        var items = Util.GetCommonAwardData(awards);
        foreach (var (place, cell) in Cells.Index())
        {
            // With three items and five cells, cells 0 to 2 are filled and 3 and 4 are hidden.
            // Items beyond the last cell aren't shown.
            cell.Node.Active = place < items.Count;
            if (place >= items.Count)
                continue;
            cell.init(items[place].Type, items[place].Number, items[place].Id, isOpenGetWay: true, isext: 0, isShodeBuyButton: true, isChangeFrame: true);
            cell.ActiveTip?.Active = items[place].IsCertainDrop;
        }

        Row.Reposition();
    }
}
