/*
 * Plays story chapters against a local server and checks when they open, what their endings pay
 * and which steps are refused. Arrange sets up the player's seen endings, Tell reports one step,
 * and Fight reports a battle step and carries its battle through to the result. A chapter is
 * played from its first step through the battle to an ending step. Pushes pile up in a shared
 * list, so tests clear it before the request whose pushes they examine.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Tests when chapters of stories are unlocked, and that clients can't finish a chapter without winning its fights.</summary>
public sealed class StoryTests : RulerTest
{
    /// <summary>
    /// The ruler must not have this hero's story at first. The test that recruits him asserts this
    /// before it starts.
    /// </summary>
    private const uint Stranger = 19;
    private const uint Guided = 7;

    private BiographyCountryCountryTable Countries => Table<BiographyCountryCountryTable>();

    /// <summary>
    /// Changes the player on the server, then sends a request so that pushes caused by the change
    /// arrive. It doesn't clear them, because some tests read them right afterwards.
    /// </summary>
    private void Arrange(Action<Hufu.LocalServer.Account.Player> change)
    {
        test.World.Arrange(SampleNames.Ruler, change);
        game.Ask(MessageId.ReqGetPushSet);
    }

    /// <summary>
    /// Returns the raw body along with the error, since Fight has to read the battle's id from it.
    /// </summary>
    private (ErrorCode Error, byte[] Body) Tell(StoryChapter chapter, int step) => game.Ask(MessageId.ReqBioStepDone, new ReqBioStepDone
    {
        IsHero = chapter.IsHero,
        BioId = chapter.Story,
        ChapterId = chapter.Chapter,
        StepId = (uint)step,
    });

    [Fact]
    public void The_ending_of_a_story_pays_once_and_only_after_its_battle_was_won()
    {
        var (chapter, battle, end) = ChapterWithBattle();
        Arrange(player =>
        {
            player.Get<Stories>().Endings.Clear();
            // Marks the chapters before this one as seen, so that only its own battle can hold up
            // the ending. For chapter 3 these are 1 and 2; for chapter 1 the loop does nothing.
            for (var before = 1u; before < chapter.Chapter; before++)
                player.Get<Stories>().MarkSeen(chapter with { Chapter = before }, 0);
        });
        Assert.Equal(ErrorCode.BiographyNotFinished, Tell(chapter, end.Step).Error);

        game.Pushes.Clear();
        Assert.Equal(ErrorCode.NoError, Tell(chapter, StoryChapter.FirstStep).Error);
        // Take(1) keeps the check to the first branch, yet still fails if the list is empty.
        Assert.Equal([false], Told().BranchesComplete.Take(1));
        Assert.Equal(ErrorCode.BiographyNotFinished, Tell(chapter, end.Step).Error);
        // A lost battle must leave this ending closed, just like a battle that was never fought.
        Fight(chapter, battle, isWon: false);
        Assert.Equal(ErrorCode.BiographyNotFinished, Tell(chapter, end.Step).Error);
        Fight(chapter, battle, isWon: true);
        game.Pushes.Clear();
        Assert.Equal(ErrorCode.NoError, Tell(chapter, end.Step).Error);
        Assert.True(Told().BranchesComplete[0]);
        Assert.NotEmpty(game.Pushed<GiveAward>(MessageId.GiveAward).Award.Items);

        Tell(chapter, StoryChapter.FirstStep);
        Fight(chapter, battle, isWon: true);
        // Fight clears the pushes just before it ends the battle, so this award belongs to the
        // repeated victory. It is still sent, but without items.
        Assert.Empty(game.Pushed<GiveAward>(MessageId.GiveAward).Award.Items);
        game.Pushes.Clear();
        Assert.Equal(ErrorCode.NoError, Tell(chapter, end.Step).Error);
        Assert.Empty(game.Pushes);

        BioChapterData Told() => game.Pushed<BioCountryInfoAck>(MessageId.ReqBioCountryInfo).Info.Single().ChapterData.Single();
    }

    [Fact]
    public void Each_ending_of_a_chapter_pays_once()
    {
        var (chapter, battle, endings) = ChapterWithTwoEndings();
        Arrange(player =>
        {
            // Tuples compare by country first and then by chapter. For chapter 2 of country 1002,
            // this marks every chapter of country 1001 and chapter 1 of 1002, but not chapter 2
            // itself.
            foreach (var row in Table<BiographyCountryChapterTable>().filter(row => (row.CountryID, row.ChapterID).CompareTo(((int)chapter.Story, (int)chapter.Chapter)) < 0))
                player.Get<Stories>().MarkSeen(new StoryChapter(IsHero: false, (uint)row.CountryID, (uint)row.ChapterID), 0);
            player.Get<Stories>().Endings.Remove(chapter);
        });
        // Plays the chapter four times in this order: victory, defeat, victory, defeat. The first
        // two runs reach different endings and both pay; the last two repeat them and pay nothing.
        Assert.Equal([true, true, false, false], new[] { true, false, true, false }.Select(IsPaid));

        bool IsPaid(bool isWon)
        {
            Assert.Equal(ErrorCode.NoError, Tell(chapter, StoryChapter.FirstStep).Error);
            Fight(chapter, battle, isWon);
            // A victory can push an award of its own, which must not be counted as the ending's.
            game.Pushes.Clear();
            Assert.Equal(ErrorCode.NoError, Tell(chapter, endings[isWon ? 0 : 1].Step).Error);
            return game.Pushes.Exists(static push => push.Type == MessageId.GiveAward);
        }
    }

    [Fact]
    public void A_new_ruler_can_begin_the_guides_story()
    {
        var (newcomer, first) = test.Enter("newcomer");
        using var _ = newcomer;
        var hero = Assert.Single(first.BioHeroInfo.Info, static hero => hero.Id == Guided);
        Assert.Equal(1u, Assert.Single(hero.ChapterData).Id);
        // Country stories are still closed to a newcomer, so the guide's story is one he can begin
        // at once.
        Assert.Empty(first.BioCountryInfo.Info);
        Assert.Equal(ErrorCode.NoError, newcomer.Ask(MessageId.ReqBioStepDone, new ReqBioStepDone { IsHero = true, BioId = Guided, ChapterId = 1, StepId = 1 }).Error);
    }

    [Fact]
    public void A_country_s_story_opens_after_the_story_before_it_and_at_its_level()
    {
        // Needs a country with both conditions. A level above 1 leaves room to set the ruler one
        // level below it later.
        var next = Countries.find(static country => country is { UnlockConditionID: not 0, UnlockLevel: > 1 })!;
        var chapter = new StoryChapter(IsHero: false, (uint)next.ID, 1);
        Arrange(static player => player.Get<Stories>().Endings.Clear());
        Assert.Equal(ErrorCode.BiographyNotUnlocked, Tell(chapter, StoryChapter.FirstStep).Error);
        Arrange(player =>
        {
            foreach (var row in Table<BiographyCountryChapterTable>().filter(row => row.CountryID == next.UnlockConditionID))
                player.Get<Stories>().MarkSeen(new StoryChapter(IsHero: false, (uint)row.CountryID, (uint)row.ChapterID), 0);
        });
        // Passes only if the sample ruler already has the required level, so the refusal above
        // came from the missing story.
        Assert.Equal(ErrorCode.NoError, Tell(chapter, StoryChapter.FirstStep).Error);
        // With a required level of 10, for example, the ruler drops to 9. The chapter is refused
        // again although it was begun a moment ago.
        Arrange(player => player.Record.Level = (uint)next.UnlockLevel - 1);
        Assert.Equal(ErrorCode.BiographyNotUnlocked, Tell(chapter, StoryChapter.FirstStep).Error);
    }

    [Fact]
    public void A_new_friend_brings_his_first_chapter_and_his_rise_the_later_ones()
    {
        var chapters = Table<BiographyHeroChapterTable>().filter(static row => row.HeroID == Stranger);
        Assert.DoesNotContain(game.Ask<BioHeroInfoAck>(MessageId.ReqBioHeroInfo).Info, static hero => hero.Id == Stranger);
        game.Pushes.Clear();
        Arrange(static player => Recruiting.Give(player, (int)Stranger));
        Assert.Equal([1u], Told());
        Arrange(static player => player.Get<Stories>().MarkSeen(new StoryChapter(IsHero: true, Stranger, 1), 0));
        game.Pushes.Clear();
        Arrange(player =>
        {
            // Relies on the recruited hero being last in the list. StarLevel is set directly, so
            // the test also reports the growth itself.
            player.Heroes.Last().StarLevel = (uint)chapters[1].UnlockConditionPromoteLevel;
            player.Report(new HeroGrown());
        });
        // Only the newly opened chapter is told, not chapter 1 again.
        Assert.Equal([2u], Told());

        IEnumerable<uint> Told() => game.Pushed<BioHeroInfoAck>(MessageId.ReqBioHeroInfo).Info.Single().ChapterData.Select(static chapter => chapter.Id);
    }

    /// <summary>
    /// Reports the battle step, takes the battle's id from the answer and checks that the enemy
    /// team is the one in the table. Afterwards the list holds only pushes that came with the
    /// battle's end.
    /// </summary>
    private void Fight(StoryChapter chapter, BiographyStepsData battle, bool isWon)
    {
        var id = BioStepDoneAck.Parser.ParseFrom(Tell(chapter, battle.Step).Body).Data;
        Assert.Equal((uint)battle.BattleEnemyID, game.Ask<BattleAck>(MessageId.ReqBattle, new ReqBattle { BattleId = id }).TeamId);
        game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = id });
        game.Pushes.Clear();
        game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = id, Victory = isWon });
    }

    /// <summary>Finds a chapter in a country's story that ends differently after a victory and after a defeat.</summary>
    private (StoryChapter Chapter, BiographyStepsData Battle, List<BiographyStepsData> Endings) ChapterWithTwoEndings()
    {
        // More than one award is taken as the sign of several endings. First throws if no such
        // chapter has a battle.
        var (row, steps) = Table<BiographyCountryChapterTable>().filter(static row => row.Award.Length > 1)
            .Select(row => (row, BiographyStepsCustom.findByIdAndChapter(Table<BiographyStepsTable>(), row.CountryID, row.ChapterID)))
            .First(static chapter => chapter.Item2.Exists(static step => step.Action == ActionType.BATTLE));
        // The order matters to the caller, which takes index 0 after a victory and index 1 after a
        // defeat.
        var endings = steps.Where(static step => step.Action == ActionType.COMPLETE).OrderBy(static step => step.CompleteStatus).ToList();
        return (new StoryChapter(IsHero: false, (uint)row.CountryID, (uint)row.ChapterID), steps.Find(static step => step.Action == ActionType.BATTLE)!, endings);
    }

    private (StoryChapter Chapter, BiographyStepsData Battle, BiographyStepsData End) ChapterWithBattle()
    {
        // The steps table serves countries and heroes alike, and ids above 1000 are taken as
        // countries here. That is why the chapter is built with IsHero false.
        var battle = Table<BiographyStepsTable>().find(static step => step.Action == ActionType.BATTLE && step.CountryOrHeroID > 1000)!;
        var steps = BiographyStepsCustom.findByIdAndChapter(Table<BiographyStepsTable>(), battle.CountryOrHeroID, battle.ChapterID);
        // CompleteStatus 0 picks the ending that the test expects to open only after a victory.
        return (new StoryChapter(IsHero: false, (uint)battle.CountryOrHeroID, (uint)battle.ChapterID), battle,
            steps.First(static step => step is { Action: ActionType.COMPLETE, CompleteStatus: 0 }));
    }
}
