using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers requests about the life stories of heroes and countries, and gives the awards for their endings.</summary>
internal static class StoryAnswers
{
    private const int FirstFriendship = 1;

    [Answers(MessageId.ReqBioHeroInfo)]
    public static BioHeroInfoAck Heroes(Player player) => new() { Info = { Stories.Show(player.Get<Stories>().Endings.Where(chapter => chapter.Key.IsHero)) } };

    [Answers(MessageId.ReqBioCountryInfo)]
    public static BioCountryInfoAck Countries(Player player) => new() { Info = { Stories.Show(player.Get<Stories>().Endings.Where(chapter => !chapter.Key.IsHero)) } };

    /// <summary>
    /// Handles a step that the player has reached in a story: the first step, a fight, or an ending. An ending gives an award when the player sees it
    /// for the first time.
    /// </summary>
    [Answers(MessageId.ReqBioStepDone)]
    public static BioStepDoneAck Tell(Player player, ReqBioStepDone report)
    {
        var stories = player.Get<Stories>();
        var chapter = new StoryChapter(report.IsHero, report.BioId, report.ChapterId);
        var step = stories.StepsOf(chapter).Find(step => step.Step == report.StepId) ?? throw new Refusal(ErrorCode.BiographyNotFound);
        var awards = Open(player, chapter);
        if (step.Step == StoryChapter.FirstStep)
            stories.Begin(chapter);
        Refusal.Unless(stories.LeadsTo(chapter, step.Step), ErrorCode.BiographyNotFinished);
        if (step.Action == ActionType.COMPLETE)
            End(player, chapter, step.CompleteStatus, awards);
        var battle = step.Action == ActionType.BATTLE ? stories.Meet(step).Id : 0;
        return new BioStepDoneAck { IsHero = report.IsHero, BioId = report.BioId, ChapterId = report.ChapterId, StepId = report.StepId, Data = battle };
    }

    private static void End(Player player, StoryChapter chapter, int ending, int[] awards)
    {
        player.Did(chapter.IsHero ? GoalType.BIOGRAPHY_HERO : GoalType.BIOGRAPHY_COUNTRY);
        if (player.Get<Stories>().MarkSeen(chapter, ending) && ending < awards.Length)
            player.Give(Treasury.Reckon(player, awards[ending]));
    }

    /// <summary>Returns the id of the enemy that the player meets in a story's duel.</summary>
    public static int Duellist(Player player, ReqVSBattleBegin duel)
    {
        var stories = player.Get<Stories>();
        var chapter = new StoryChapter(duel.IsHeroBio, duel.BioId, duel.ChapterId);
        Refusal.Unless(stories.LeadsTo(chapter, (int)duel.Id), ErrorCode.BiographyNotFinished);
        return stories.StepsOf(chapter).Find(step => step.Step == duel.Id && step.Action == ActionType.BATTLE_VS)?.BattleVSHeroID
            ?? throw new Refusal(ErrorCode.BiographyNotFound);
    }

    /// <summary>
    /// Whether the player meets the conditions for a chapter of a hero's story: heroes they know, the hero's stars, and endings they have seen.
    /// </summary>
    public static bool IsOpen(Player player, BiographyHeroChapterData chapter) =>
        chapter.RequireHeros.All(hero => hero == 0 || IsFriend(player, (uint)hero))
        && HasRisen(player, chapter)
        && chapter.UnlockConditionSteps.All(ending => ending.Length == 0 || HasSeen(player, (uint)chapter.HeroID, ending));

    /// <summary>Returns the awards for a chapter's endings. Refuses the player's request if the chapter isn't available to them yet.</summary>
    private static int[] Open(Player player, StoryChapter chapter)
    {
        var tables = player.Realm.Tables;
        var stories = player.Get<Stories>();
        if (chapter.IsHero)
        {
            var row = tables.Get<BiographyHeroChapterTable>().find(row => row.InUse && row.HeroID == chapter.Story && row.ChapterID == chapter.Chapter)
                ?? throw new Refusal(ErrorCode.BiographyNotFound);
            Refusal.Unless(stories.Endings.ContainsKey(chapter), ErrorCode.BiographyNotUnlocked);
            return row.Award;
        }

        var countries = tables.Get<BiographyCountryCountryTable>();
        var chapters = tables.Get<BiographyCountryChapterTable>();
        var country = BiographyCountryCountryCustom.findById(countries, (int)chapter.Story) ?? throw new Refusal(ErrorCode.BiographyNotFound);
        var told = BiographyCountryChapterCustom.findByCountryAndChapterId(chapters, (int)chapter.Story, (int)chapter.Chapter)
            ?? throw new Refusal(ErrorCode.BiographyNotFound);
        var before = BiographyCountryChapterCustom.findByCountryId(chapters, country.UnlockConditionID)
            .Select(row => new StoryChapter(IsHero: false, (uint)row.CountryID, (uint)row.ChapterID));
        Refusal.Unless(player.Record.Level >= country.UnlockLevel && before.All(other => stories.HasSeen(other, 0)), ErrorCode.BiographyNotUnlocked);
        Refusal.Unless(told.UnlockConditionChapter == 0 || stories.HasSeen(chapter with { Chapter = (uint)told.UnlockConditionChapter }, 0), ErrorCode.BiographyNotFinished);
        return told.Award;
    }

    private static bool IsFriend(Player player, uint heroClass) =>
        player.Get<HeroBook>().Known.Contains(heroClass) || player.Get<Friendships>().All.Find(heroClass)?.FriendshipLv >= FirstFriendship;

    /// <summary>
    /// Whether the player's hero is promoted far enough for this chapter of the hero's story. If the chapter requires no promotion, this is true even
    /// if the player doesn't have the hero.
    /// </summary>
    private static bool HasRisen(Player player, BiographyHeroChapterData chapter) =>
        chapter is { UnlockConditionStar: 0, UnlockConditionPromoteLevel: 0 } || player.Heroes.Any(hero =>
            Recruiting.Card(player, hero) is var card && card.Class == chapter.HeroID
            && (card.Star, (int)hero.StarLevel).CompareTo((chapter.UnlockConditionStar, chapter.UnlockConditionPromoteLevel)) >= 0);

    /// <summary>Returns whether the player has seen an ending of a chapter in a hero's story.</summary>
    /// <param name="ending">The numbers of the chapter and the ending. For example, "3.1" is ending 1 of chapter 3, and "3" is the main ending of
    /// chapter 3.</param>
    private static bool HasSeen(Player player, uint heroClass, string ending)
    {
        var parts = ending.Split('.');
        var chapter = new StoryChapter(IsHero: true, heroClass, uint.Parse(parts[0], CultureInfo.InvariantCulture));
        return player.Get<Stories>().HasSeen(chapter, parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    }
}
