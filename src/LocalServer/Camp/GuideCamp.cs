using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Camp;

/// <summary>
/// Prepares the camp of a new player for the tutorial's lessons about upgrading buildings, collecting resources and training soldiers.
/// </summary>
internal static class GuideCamp
{
    private static readonly (string Lesson, CampType House)[] raised =
        [("TutorialCampLevel", CampType.BaseCamp), ("TutorialMarket", CampType.MarketCamp), ("TutorialFarmland", CampType.FarmlandCamp)];

    [Hears]
    private static void Prepare(Player player, GuideRowAhead ahead)
    {
        if (player.Record.Force == 0)
            return;
        var yard = player.Get<CampYard>();
        foreach (var (lesson, house) in raised)
        {
            if (ahead.Is(lesson))
                MakeReady(player, house);
            else if (ahead.IsResumed && GuideRows.IsBehind(player, lesson) && yard.Level(house) < 2 && yard.Building(house).Ready == 0)
                yard.SetLevel(house, 2);
        }

        // The player will soon learn to collect money and provisions in the camp. Fill the stores for this lesson before the player first sees the
        // camp. Otherwise the shown amounts would suddenly jump.
        if ((ahead.Is("TutorialCampLevel") || ahead.Is("TutorialGather")) && player.Get<GuideBook>().Owes("harvest"))
            yard.Ripen(CampType.MarketCamp, CampType.FarmlandCamp);
    }

    /// <summary>
    /// Gives the player the gold for finishing the training of soldiers early, just before they pay it. Does this only in the lesson about the
    /// barracks, so that finishing early is free there.
    /// </summary>
    [Hears]
    private static void PayForHaste(Player player, HasteAhead ahead)
    {
        // The player pays for the early finish right after this method. Give the player the same amount of gold first, so that the early finish costs
        // nothing.
        if (GuideRows.IsNext(player, "TutorialBarracks"))
            player.Record.Gold += ahead.Price;
    }

    /// <summary>After the lesson about resources, gives the player enough resources to fill one room of the barracks with new soldiers.</summary>
    [Hears]
    private static void GiveResources(Player player, GuideRowDone done)
    {
        if (!done.Is("TutorialResource"))
            return;
        var level = player.Get<Barracks>().Level;
        var batches = (uint)level.SoldiersMax / Barracks.Batch;
        foreach (var (good, price) in ((AwardItemType, int)[])
            [(AwardItemType.PROVISIONS, level.SoldiersProvisions), (AwardItemType.STONE, level.SoldiersStone), (AwardItemType.WOOD, level.SoldiersWood), (AwardItemType.IRON, level.SoldiersIron)])
        {
            player.GiveQuietly(new AwardItem { Type = (uint)good, Num = (uint)price * batches });
        }
    }

    /// <summary>
    /// Enables the player to upgrade this building: raises the base camp to the required level, and gives the player the money and wood that they
    /// lack.
    /// </summary>
    private static void MakeReady(Player player, CampType house)
    {
        var yard = player.Get<CampYard>();
        var record = player.Record;
        if (house != CampType.BaseCamp && yard.Level(CampType.BaseCamp) < 2)
            yard.SetLevel(CampType.BaseCamp, 2);
        if (CampLevels.Find(player.Realm.Tables, house, 1) is not { } price)
            return;
        record.Coin = Math.Max(record.Coin, (uint)price.LevelUpCost);
        record.Wood = Math.Max(record.Wood, (uint)price.LevelUpWood);
    }
}
