using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// Quests to improve a city's farming, trade or defence, or to recruit soldiers there. The player sends heroes until enough work is done.
/// </summary>
internal static class CityWork
{
    /// <summary>
    /// Probability that a quest to recruit soldiers takes place in the player's home city. For the other kinds of quests, the design tables contain
    /// this probability.
    /// </summary>
    private const float LevyAtHome = 0.7f;

    public static QuestData Draw(Player player, QuestKind kind, int title)
    {
        var tables = player.Realm.Tables;
        var office = (uint)title;
        var data = new QuestData();
        switch (kind)
        {
            case QuestKind.ConstructAgriculture:
                var farm = tables.Get<QuestConstructAgricultureTable>().ForTitle(row => row.Title == title);
                data.Agriculture = new() { Title = office, CityId = City(farm.InSelfCityChance), Target = (uint)farm.Target, Place = (uint)farm.Place[0] };
                break;
            case QuestKind.ConstructBusiness:
                var trade = tables.Get<QuestConstructBusinessTable>().ForTitle(row => row.Title == title);
                data.Business = new() { Title = office, CityId = City(trade.InSelfCityChance), Target = (uint)trade.Target, Place = (uint)trade.Place[0] };
                break;
            case QuestKind.ConstructMilitary:
                var drill = tables.Get<QuestConstructMilitaryTable>().ForTitle(row => row.Title == title);
                data.ConsMill = new() { Title = office, CityId = City(drill.InSelfCityChance), Target = (uint)drill.Target, Place = (uint)drill.Place[0] };
                break;
            case QuestKind.ConscriptionQuest:
                var levy = tables.Get<QuestConscriptionTable>().ForTitle(row => row.Title == title);
                data.Conscription = new() { Title = office, CityId = City(LevyAtHome), Target = (uint)levy.Target, Place = (uint)levy.Place[0] };
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(kind), kind, "The city hall has no such work.");
        }

        return data;

        uint City(float homeChance) => CityHall.PickCity(player, homeChance);
    }

    /// <summary>
    /// Lets heroes work on a quest once. Heroes who are still resting can work too, but then the player pays for each minute of rest that is skipped.
    /// </summary>
    public static DoQuestAck Do(Player player, QuestInfoAck quest, IList<ulong> heroIds)
    {
        var realm = player.Realm;
        var rules = realm.Rules();
        var row = realm.Tables.Get<QuestQuestTable>().findById((int)quest.Type)!;
        var heroes = heroIds.Select(id => HeroAnswers.Own(player, id)).ToArray();
        Refusal.Unless(player.Record.CityId == quest.City, ErrorCode.QuestPositionError);
        Refusal.Unless(heroes.Length is > 0 and <= Player.TeamSize, ErrorCode.NoThisHero);
        Refusal.Unless(heroes.DistinctBy(hero => Recruiting.Card(player, hero).Class).Count() == heroes.Length, ErrorCode.HeroIsInTeam);
        var minutes = GameCalendar.MinutesBegun((uint)heroes.Sum(hero => realm.Left(hero.CdTime)));
        player.Pay(rules.ClearCDCostType, minutes * (uint)rules.ClearCDCostMoney);

        var done = new DoQuestAck { QuestId = quest.Uid, Effect = (uint)heroes.Sum(hero => (int)row.Effect(new HeroFacts(player, hero))) };
        foreach (var hero in heroes)
        {
            hero.CdTime = realm.Now + (uint)rules.HeroCD;
            done.Award.Add(Learn(player, hero, row));
        }

        // Only the first round has an opening dialog. For later rounds, send the number of a dialog that doesn't exist, so that the client shows
        // none.
        if (quest.Done > 0)
            quest.Data.Dialog = byte.MaxValue;
        quest.Done += done.Effect;
        if (quest.Done >= quest.Target)
            player.Get<QuestLog>().Finish(quest);
        Improve(realm.Land.City(quest.City)!, quest.Type, done.Effect);
        player.Did(GoalType.NUM_FARM_BUILD);
        return done;
    }

    private static DoQuestAward Learn(Player player, HeroInfo hero, QuestQuestData work)
    {
        var gain = new DoQuestAward { HeroId = hero.Udid };
        foreach (var (attribute, experience) in work.AwardType.Zip(work.AwardNumber).Where(lesson => Training.CanGrow(player, hero, (int)lesson.First)))
        {
            gain.AwardType.Add((uint)attribute);
            gain.Awardnum.Add((uint)experience);
            Training.Gain(player, hero, (int)attribute, (uint)experience);
        }

        return gain;
    }

    private static void Improve(CityInfoAck city, QuestKind work, uint effect)
    {
        if (work == QuestKind.ConstructAgriculture)
            city.Agriculture += effect;
        else if (work == QuestKind.ConstructBusiness)
            city.Business += effect;
        else if (work == QuestKind.ConstructMilitary)
            city.Military += effect;
        else
            city.Reserver += effect;
    }
}
