/*
 * Looks up the award for winning a practice duel against a hero class and fills a grid with its
 * items, or hides itself if there is none.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>What a practice duel brings if it is won; one icon stands for all that luck decides.</summary>
public sealed class PracticeAward : Component
{
    public Grid AwardGrid;
    public Node AwardItem;
    public Node RandomAwardItem;

    public void Show(VSType kind, int heroClass)
    {
        // If several rows match, the last one counts. Without a match, the award is 0, which hides
        // the component.
        var award = kind != VSType.PRACTICE ? 0
            : VSVSTable.Instance.filter(row => row.heroclass == heroClass && row.Type == kind).LastOrDefault()?.WinAwardId ?? 0;
        if (!(Node.Active = award != 0))
            return;

        // Iterates over a copy, because destroying a child changes the list of children.
        foreach (var old in AwardGrid.Node.Children.ToArray())
            old.DestroyNow();
        Util.sCreatAwardItems(AwardGrid.Node, AwardItem, award, isShowBuyButton: true);
        if (Util.GetCommonAwardData(award) is { } entries && entries.Exists(static entry => !entry.IsCertainDrop))
        {
            var luck = RandomAwardItem.Clone(AwardGrid.Node);
            luck.Active = true;
            Door.Lead(luck, "PageRandomAwardUI", entries);
        }

        AwardGrid.Reposition();
    }
}
