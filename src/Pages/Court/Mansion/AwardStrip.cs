using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>A line of text with the items of an award below it.</summary>
public sealed class AwardStrip : Component
{
    public Label Desc;
    public UIBetterWrapContent AwardWrapContent;

    public void Show(string words, int award, bool withCounts) => Show(words, Util.GetCommonAwardData(award) ?? [], withCounts);

    /// <summary>Shows the text and the items. Several items of the same kind share a box.</summary>
    public void Show(string words, IEnumerable<Util.CommonAwardItem> things, bool withCounts)
    {
        var boxes = things.GroupBy(static thing => (thing.Type, thing.Id)).ToList();
        Desc.Text = words;
        AwardWrapContent.onUpdateItem = cell =>
        {
            var same = boxes[cell.actualIndex];
            cell.trans.GetInChildren<PropItemBox>(includeInactive: true)!
                .InitAward(same.Key.Type, withCounts ? same.Sum(static thing => thing.Number) : 0, same.Key.Id, level: 1);
        };
        AwardWrapContent.Show(boxes.Count);
    }

    /// <summary>Shows the award for the next friendship level or, at the highest level, the award for further gifts.</summary>
    public void ShowNextLevel(Host host, string key)
    {
        var isBest = host.Friendship.IsBest;
        Show(Util._T(isBest ? "LOC_UI_VISIT_MANSION_ACTION_NEXT_FRIENDSHIP_MAX_LEVEL_DESC" : key), host.NextAward, withCounts: !isBest);
    }

    public void ShowReturnGift(Host host) => Show(host.ReturnTerms, host.Row.BackGiftAwardID, withCounts: false);
}
