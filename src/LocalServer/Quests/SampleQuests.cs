using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The sample ruler's work, goals, stories and adventures.</summary>
internal static class SampleQuests
{
    private static readonly NewAdvEventSubType[] sampleAdventures =
        [NewAdvEventSubType.CRUSADE_THIEVES, NewAdvEventSubType.GOVERNANCE_FIEFDOMS, NewAdvEventSubType.ESSAY_QUESTION, NewAdvEventSubType.RECYCLE_PROPS];

    /// <summary>One job is under way, one is done and waits for its pay, and bandits wait on a road.</summary>
    [Hears]
    private static void BeginWork(Player player, SampleRuler sample)
    {
        CityHall.Renew(player);
        player.Get<GoalProgress>().Chapter = 1;
        var quests = player.Get<QuestLog>().Quests.ToArray();
        (quests[0].State, quests[0].Data.Agriculture.CurTarget) = (QuestState.AcceptQuest, quests[0].Data.Agriculture.Target / 3);
        (quests[1].State, quests[1].Data.Business.CurTarget) = (QuestState.FinishQuest, quests[1].Data.Business.Target);
        quests.First(quest => quest.Data.Battle != null).State = QuestState.AcceptQuest;
    }

    /// <summary>He has heard the first chapters, and come upon some adventures.</summary>
    [Hears]
    private static void TellStories(Player player, SampleRuler sample)
    {
        var tables = player.Realm.Tables;
        foreach (var chapter in tables.Get<BiographyHeroChapterTable>().filter(chapter => chapter is { InUse: true, ChapterID: 1 }).Take(3))
            StoryAnswers.MarkSeen(player, new StoryChapter(IsHero: true, (uint)chapter.HeroID, 1), 0);
        if (tables.Get<BiographyCountryChapterTable>() is { NumRows: > 0 } countries)
            StoryAnswers.MarkSeen(player, new StoryChapter(IsHero: false, (uint)countries.row(0).CountryID, (uint)countries.row(0).ChapterID), 0);
        var suited = tables.Get<NewAdvEventTable>().filter(row => sampleAdventures.Contains(row.SubType) && Adventures.Suits(row, player));
        foreach (var adventure in suited.DistinctBy(row => row.SubType))
            player.Get<Adventures>().Begin(adventure.GroupID, adventure);
    }
}
