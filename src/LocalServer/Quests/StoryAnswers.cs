using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers about the life stories of heroes and countries: which endings a ruler has seen, and what each earns him.</summary>
internal static class StoryAnswers
{
    [Answers(MessageId.ReqBioHeroInfo)]
    public static BioHeroInfoAck Heroes(Player player) => new() { Info = { Progress(player, isHero: true) } };

    [Answers(MessageId.ReqBioCountryInfo)]
    public static BioCountryInfoAck Countries(Player player) => new() { Info = { Progress(player, isHero: false) } };

    /// <summary>Takes the step that a story has come to. The first time that it is an ending, it is rewarded.</summary>
    [Answers(MessageId.ReqBioStepDone)]
    public static BioStepDoneAck Tell(Player player, ReqBioStepDone report)
    {
        var chapter = new StoryChapter(report.IsHero, report.BioId, report.ChapterId);
        var steps = player.Realm.Tables.Get<BiographyStepsTable>();
        var step = BiographyStepsCustom.findByIdAndChapter(steps, (int)report.BioId, (int)report.ChapterId).Find(step => step.Step == report.StepId);
        Refusal.Unless(step != null, ErrorCode.BiographyNotFound);
        var awards = Open(player, chapter);
        if (step!.Action == ActionType.COMPLETE && MarkSeen(player, chapter, step.CompleteStatus) && step.CompleteStatus < awards.Length)
            player.Give(Treasury.Reckon(player, awards[step.CompleteStatus]));

        // He is in one story at a time, so each battle step takes the place of the one before.
        var battle = step.Action == ActionType.BATTLE ? player.Get<Battles>().Open(BattleSource.Biography, 0, step.BattleEnemyID).Id : 0;
        return new BioStepDoneAck { IsHero = report.IsHero, BioId = report.BioId, ChapterId = report.ChapterId, StepId = report.StepId, Data = battle };
    }

    /// <summary>The enemy whom a duel step of a story sends against the ruler.</summary>
    public static int Duellist(Player player, ReqVSBattleBegin duel)
    {
        Open(player, new StoryChapter(duel.IsHeroBio, duel.BioId, duel.ChapterId));
        return BiographyStepsCustom.findByIdAndChapter(player.Realm.Tables.Get<BiographyStepsTable>(), (int)duel.BioId, (int)duel.ChapterId)
            .Find(step => step.Step == duel.Id && step.Action == ActionType.BATTLE_VS)?.BattleVSHeroID ?? throw new Refusal(ErrorCode.BiographyNotFound);
    }

    /// <summary>True when the ending is a new one.</summary>
    public static bool MarkSeen(Player player, StoryChapter chapter, int ending)
    {
        var endings = player.Get<Stories>().Endings.GetValueOrDefault(chapter) ?? [];
        if (ending < endings.Length && endings[ending])
            return false;
        Array.Resize(ref endings, Math.Max(endings.Length, ending + 1));
        endings[ending] = true;
        player.Get<Stories>().Endings[chapter] = endings;
        return true;
    }

    /// <summary>Refuses a chapter that the ruler has not come to yet; else tells the awards of its endings.</summary>
    private static int[] Open(Player player, StoryChapter chapter)
    {
        var tables = player.Realm.Tables;
        if (!chapter.IsHero)
        {
            var row = BiographyCountryChapterCustom.findByCountryAndChapterId(tables.Get<BiographyCountryChapterTable>(), (int)chapter.Story, (int)chapter.Chapter)
                ?? throw new Refusal(ErrorCode.BiographyNotFound);
            Refusal.Unless(row.UnlockConditionChapter == 0 || HasSeen(player, chapter with { Chapter = (uint)row.UnlockConditionChapter }, 0), ErrorCode.BiographyNotUnlocked);
            return row.Award;
        }
        var heroRow = tables.Get<BiographyHeroChapterTable>().find(row => row.InUse && row.HeroID == chapter.Story && row.ChapterID == chapter.Chapter)
            ?? throw new Refusal(ErrorCode.BiographyNotFound);
        Refusal.Unless(heroRow.RequireHeros.All(hero => hero == 0 || player.Get<HeroBook>().Known.Contains((uint)hero)), ErrorCode.BiographyNotUnlocked);
        Refusal.Unless(heroRow.UnlockConditionPromoteLevel <= BestStarLevel(player, chapter.Story), ErrorCode.BiographyNotUnlocked);
        Refusal.Unless(heroRow.UnlockConditionSteps.All(ending => ending.Length == 0 || HasSeen(player, chapter, ending)), ErrorCode.BiographyNotUnlocked);
        return heroRow.Award;
    }

    private static uint BestStarLevel(Player player, uint heroClass) =>
        player.Heroes.Where(hero => Recruiting.Card(player, hero).Class == heroClass).Max(hero => (uint?)hero.StarLevel) ?? 0;

    /// <param name="player">The ruler.</param>
    /// <param name="story">Any chapter of the story.</param>
    /// <param name="ending">A chapter and its ending, with a point between; the main ending can be left out.</param>
    private static bool HasSeen(Player player, StoryChapter story, string ending)
    {
        var parts = ending.Split('.');
        return HasSeen(player, story with { Chapter = uint.Parse(parts[0], CultureInfo.InvariantCulture) }, parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    }

    private static bool HasSeen(Player player, StoryChapter chapter, int ending) =>
        player.Get<Stories>().Endings.TryGetValue(chapter, out var endings) && ending < endings.Length && endings[ending];

    private static IEnumerable<BioData> Progress(Player player, bool isHero) => player.Get<Stories>().Endings
        .Where(chapter => chapter.Key.IsHero == isHero)
        .GroupBy(chapter => chapter.Key.Story)
        .Select(story => new BioData
        {
            Id = story.Key,
            ChapterData = { story.Select(chapter => new BioChapterData { Id = chapter.Key.Chapter, BranchesComplete = { chapter.Value } }) },
        });
}
