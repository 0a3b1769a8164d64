using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>Sets up the quests, goals, stories and adventures of the sample player, who is used in tests and screenshots.</summary>
internal static class SampleQuests
{
    private static readonly NewAdvEventSubType[] sampleAdventures =
        [NewAdvEventSubType.CRUSADE_THIEVES, NewAdvEventSubType.GOVERNANCE_FIEFDOMS, NewAdvEventSubType.ESSAY_QUESTION, NewAdvEventSubType.RECYCLE_PROPS];

    /// <summary>Adds a quest in progress, a finished one with an uncollected award, and one against bandits.</summary>
    [Hears]
    private static void BeginWork(Player player, SampleRuler sample)
    {
        player.Get<GoalProgress>().Chapter = 1;
        var farming = AtHome(QuestKind.ConstructAgriculture);
        var trade = AtHome(QuestKind.ConstructBusiness);
        farming.State = QuestState.AcceptQuest;
        farming.Done = farming.Target / 3;
        trade.State = QuestState.FinishQuest;
        trade.Done = trade.Target;
        AtHome(QuestKind.ConstructMilitary);
        CityHall.Offer(player, QuestKind.BattleCateran).State = QuestState.AcceptQuest;
        CityHall.Offer(player, QuestKind.Discovery).Data.Discovery =
            Searches.Lay(player, (int)player.Record.Title, QuestDiscoveryFinishedType.FindItem, building: null);

        QuestInfoAck AtHome(QuestKind work)
        {
            var quest = CityHall.Offer(player, work);
            quest.City = player.Record.CampCityId;
            return quest;
        }
    }

    /// <summary>Marks the first chapters of some stories as seen and adds several adventures.</summary>
    [Hears]
    private static void TellStories(Player player, SampleRuler sample)
    {
        var tables = player.Realm.Tables;
        foreach (var chapter in tables.Get<BiographyHeroChapterTable>().filter(chapter => chapter is { InUse: true, ChapterID: 1 }).Take(3))
            player.Get<Stories>().MarkSeen(new StoryChapter(IsHero: true, (uint)chapter.HeroID, 1), 0);
        if (tables.Get<BiographyCountryChapterTable>() is { NumRows: > 0 } countries)
            player.Get<Stories>().MarkSeen(new StoryChapter(IsHero: false, (uint)countries.row(0).CountryID, (uint)countries.row(0).ChapterID), 0);
        var suited = tables.Get<NewAdvEventTable>().filter(row => sampleAdventures.Contains(row.SubType) && Adventures.Suits(row, player));
        foreach (var adventure in suited.DistinctBy(row => row.SubType))
            player.Get<Adventures>().Begin(adventure.GroupID, adventure);
    }
}
