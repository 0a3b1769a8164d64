using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// Handles the end of a war between cities: notifies both sides, changes the city's owner, gives the awards and adds the war to the log.
/// </summary>
internal static class Spoils
{
    [Hears]
    private static void Settle(Realm realm, SiegeEnded news)
    {
        var (war, field) = news;
        var figures = Wars.Figures(war, field);
        if (!realm.Get<Wars>().Close(war.Id))
            return;
        Wars.TellSides(realm, war, MessageId.WorldWarEnd, Notice(news, figures));
        realm.Get<Wars>().Announce();
        realm.Get<WarLog>().Add(war, field, figures);
        if (field.Victor == Side.Attacker && realm.Land.City(war.City2)!.Force == war.Force2)
            CityWalls.Take(realm, war.City2, war.Force1);
        Reward(field, Side.Attacker, war.Force1);
        Reward(field, Side.Defender, war.Force2);
        realm.Report(new WarClosed(war.Force1, war.Force2));
    }

    /// <summary>
    /// Gives an award to each player of one side, except computer players. The award depends on the player's place in the side's ranking, on whether
    /// the side has won, and on the exploit points that the player has earned in the siege.
    /// </summary>
    private static void Reward(Field field, Side side, uint country)
    {
        var realm = field.Realm;
        foreach (var (index, fighter) in SiegeView.Ranking(field, side).Index())
        {
            if (realm.Rulers.Find(fighter.UserId) is not { IsComputer: false } ruler)
                continue;
            var rank = index + 1;
            var row = realm.Tables.Get<WorldWarAwardGroupTable>().find(row => row.GroupID == country && rank >= row.Rank[0] && rank < row.Rank[1]);
            var award = Treasury.Reckon(ruler, (field.Victor == side ? row?.AwardID : row?.LoseAwardID) ?? 0);
            if (fighter.Exploit > 0)
                award.Items.Add(new AwardItem { Type = (uint)AwardItemType.EXPLOIT, Num = fighter.Exploit });
            ruler.Give(award);
            ruler.Did(GoalType.WORLD_WAR);
            ruler.Did(GoalType.WORLD_WAR_EXPLOIT, fighter.Exploit);
            var exploits = award.Items.Where(static item => item.Type == (uint)AwardItemType.EXPLOIT).Sum(static item => item.Num);
            ruler.Tell(string.Format(realm.Text("LOC_SIEGE_AWARD_TOLD"), rank, exploits));
        }
    }

    public static WorldWarEnd Notice(SiegeEnded news, WorldWarInfoAck figures) => new()
    {
        WorldWarId = news.War.Id,
        Type = news.War.Type,
        Force1 = news.War.Force1,
        Force2 = news.War.Force2,
        City1 = news.War.City1,
        City2 = news.War.City2,
        Result = news.Field.Victor == Side.Attacker ? WorldWarResult.Force1Win : WorldWarResult.Force2Win,
        Force1ProvisionsCost = figures.Force1Provisions,
        Force2ProvisionsCost = figures.Force2Provisions,
        Force1SoldiersCost = figures.Force1Soldiers,
        Force2SoldiersCost = figures.Force2Soldiers,
        Force1BaseHealth = figures.Force1BaseHealth,
        Force2BaseHealth = figures.Force2BaseHealth,
        Force1TowerHealth = { figures.Force1TowerHealth },
        Force2TowerHealth = { figures.Force2TowerHealth },
        Force1TolList = { WarLog.Deeds(news.Field, Side.Attacker) },
        Force2TolList = { WarLog.Deeds(news.Field, Side.Defender) },
    };
}
