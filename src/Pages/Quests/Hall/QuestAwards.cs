/*
 * Fills a fixed row of boxes from an award, in the order of its entries.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>Shows the first few entries of a quest's award. Leaves out experience points.</summary>
public sealed class QuestAwards : Component
{
    private const string Ink = "[6B5138]";

    public Grid AwardGrid;
    public PropItemBox[] Boxes;

    public void InitAward(Award? award)
    {
        // A null award gives an empty list, which hides all boxes. With four boxes, two entries
        // hide the last two, and a fifth entry isn't shown.
        var items = award?.Items.Where(static item => (AwardItemType)item.Type is not (AwardItemType.EXP or AwardItemType.EXP_HERO)).ToList() ?? [];
        foreach (var (place, box) in Boxes.Index())
        {
            box.Node.Active = place < items.Count;
            if (place < items.Count)
                box.InitAward((AwardItemType)items[place].Type, (int)items[place].Num, (int)items[place].Id, level: 1, nameC: Ink);
        }

        AwardGrid.Reposition();
    }
}
