/*
 * Shows one box per award item; an id is first looked up, then takes the same path as a ready
 * list.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Activities;

/// <summary>Shows the items of an award side by side.</summary>
public sealed class AwardThings : Component
{
    public Grid AwardGrid;
    public PropItemBox AwardClone;

    private readonly List<PropItemBox> boxes = [];

    public void Show(int awardId) => Show(Util.GetCommonAwardData(awardId) ?? []);

    public void Show(IEnumerable<Util.CommonAwardItem> award)
    {
        // Items with a number of 0 or less get no box.
        var things = award.Where(static thing => thing.Number > 0).ToList();
        boxes.ShowCopies(things, AwardClone, AwardGrid, static (box, thing) => box.InitAward(thing.Type, thing.Number, thing.Id, level: 1, isShowDetailBuyButton: false));
    }
}
