using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using static NetMsg.QuestDiscoveryFinishedType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// Quests to search a building or a place beside a road for an item or a hero. The result is chosen at random when the quest is created.
/// </summary>
internal static class Searches
{
    public static QuestDiscovery Draw(Player player, int title)
    {
        var row = RowOf(player, title);
        var chance = player.Realm.Chance;
        (QuestDiscoveryFinishedType Outcome, int Chance)[] outcomes = chance.NextSingle() < row.ItemChance
            ? [(FindItem, row.FindChance), (NotFindItem, row.NotFindChance), (FindItemError, row.ErrorChance)]
            : [(FindHero, row.FindChance), (NotFindHero, row.NotFindChance), (FindHeroError, row.ErrorChance)];
        var building = chance.NextSingle() < row.InCityChance ? row.Place[chance.Next(row.Place.Length)] : (CityBuildingType?)null;
        return Lay(player, title, chance.Pick(outcomes, odds => odds.Chance).Outcome, building);
    }

    /// <summary>Creates a quest to search a place. What the player will find is already decided.</summary>
    /// <param name="player">The player who gets the quest.</param>
    /// <param name="title">Id of the player's office. The possible finds and the award depend on the office.</param>
    /// <param name="outcome">The result of the search.</param>
    /// <param name="building">The building to search; null for a place beside a road.</param>
    public static QuestDiscovery Lay(Player player, int title, QuestDiscoveryFinishedType outcome, CityBuildingType? building)
    {
        var row = RowOf(player, title);
        var tables = player.Realm.Tables;
        var chance = player.Realm.Chance;
        var search = new QuestDiscovery { Title = (uint)title, Type = outcome, Award = Treasury.Reckon(player, row.FindAwardID) };
        if (building is { } place)
        {
            search.City = CityHall.PickCity(player, row.InCityChance);
            search.Place = (uint)place;
        }
        else
        {
            (search.EnemyPath, search.Percent) = Wayside.FreeSpot(player);
        }

        if (outcome is FindItem or NotFindItem or FindItemError)
        {
            var find = chance.Pick([.. row.ItemPool.Zip(row.ItemPoolChance)], static entry => entry.Second).First;
            search.Item = (uint)tables.Get<QuestDiscoveryItemPoolTable>().find(item => item.ID == find)!.ItemID;
        }
        else if (outcome == FindHero)
        {
            var pool = row.HeroPool.Select(find => tables.Get<QuestDiscoveryHeroPoolTable>().find(hero => hero.ID == find)!.HeroID)
                .Select(id => tables.Get<HeroHeroTable>().findById(id)!).Zip(row.HeroPoolChance).ToList();
            var hero = chance.Pick(Recruiting.Strangers(player, pool, static entry => entry.First.Class), static entry => entry.Second).First;
            search.Hero = (uint)hero.ID;
            search.Name = hero.Name1;
            search.Level = 1;
        }
        else
        {
            var rumours = tables.Get<QuestDiscoveryHeroNameTable>();
            search.Name = rumours.row(chance.Next(rumours.NumRows)).Name;
        }

        return search;
    }

    public static void Do(Player player, QuestInfoAck quest)
    {
        var search = quest.Data.Discovery;
        Refusal.Unless(search.EnemyPath != 0 || player.Record.CityId == search.City, ErrorCode.QuestPositionError);
        player.Get<QuestLog>().Finish(quest);
    }

    /// <summary>
    /// Gives the player the item or the hero that the search has found. If the search has found nothing, reduces the quest's award. The award of a
    /// quest from the <see cref="RewardBoard"/> is never reduced.
    /// </summary>
    public static void Conclude(Player player, QuestInfoAck quest)
    {
        var search = quest.Data.Discovery;
        var row = RowOf(player, (int)quest.Title);
        if (search.Type == FindItem)
            Bag.Put(player, search.Item, 1);
        else if (search.Type == FindHero)
            Recruiting.Give(player, search.Hero, search.Level);
        else if (!quest.IsRewardQuest)
            search.Award = Treasury.Reckon(player, search.Type is NotFindItem or NotFindHero ? row.NotFindAwardID : row.ErrorAwardID);
    }

    private static QuestDiscoveryData RowOf(Player player, int title) => player.Realm.Tables.Get<QuestDiscoveryTable>().ForTitle(row => row.Title == title);
}
