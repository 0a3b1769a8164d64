/*
 * Reports the step first, then shows an award whose amounts are worked out here from the barracks'
 * level, not read from a reply. Without barracks or a table row for their level, it only reports.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the server gives the player the resources to train soldiers. Shows the player what they got.</summary>
public sealed class SetTeamActionGetResource : GuideStep
{
    private const int Unit = 100;

    protected override IEnumerator<Wait> Guide()
    {
        if (!Player.CampData.CampStates.TryGetValue(CampType.BarrackCamp, out var barracks)
            || CampBarrackTable.Instance.findByLevel((int)barracks.Level) is not { } level)
        {
            yield return Report();
            yield break;
        }

        yield return Report();
        // Set up before the award is shown, so that its closing isn't missed.
        var closed = When(Const.Menu.PAGE_BAG_USE_ITEM, Const.TutorialGuide.EVENT_BAG_USE_ITEM_HIDE);
        // Prices count per 100 soldiers: with a maximum of 1000, units is 10, and a price of 30 is
        // shown as 300.
        var units = level.SoldiersMax / Unit;
        AwardItemType[] kinds = [AwardItemType.PROVISIONS, AwardItemType.STONE, AwardItemType.WOOD, AwardItemType.IRON];
        int[] price = [level.SoldiersProvisions, level.SoldiersStone, level.SoldiersWood, level.SoldiersIron];
        AwardLine.Show(new AwardInfo { mAwardInfo = Util.CreateLocalAward(kinds, [], [.. price.Select(one => one * units)]) });
        yield return closed;
    }
}
