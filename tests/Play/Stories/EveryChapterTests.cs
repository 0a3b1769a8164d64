/*
 * Compares how the story page plays a chapter with what the step table says should happen. Expect
 * walks the table's rows by itself, while Tell runs the same chapter on the page and answers a
 * question box in place of each fight. Both return the same tuple, so the tests can compare them
 * directly, once from the first step and once from the dialog steps with skipping.
 */
using Hufu.Pages.Stories;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Plays every chapter of all stories on the stories' page, without the battles.</summary>
public sealed class EveryChapterTests : PlayedStory
{
    private const string Question = PAGE_MESSAGEBOX_CONFIRM;
    /// <summary>
    /// Stories with an id below this number are shown as heroes' stories, the others as countries'
    /// stories.
    /// </summary>
    private const int FirstCountry = 1000;

    [Fact]
    public void Every_chapter_of_a_story_reaches_each_of_its_endings()
    {
        foreach (var chapter in Chapters())
        {
            // Holds the endings not reached yet. The two runs win every fight or lose every fight,
            // so an ending that needs a mix of both stays in the set and fails the test.
            var ends = chapter.Where(static row => row.Action == ActionType.COMPLETE).Select(static row => row.CompleteStatus).ToHashSet();
            Assert.Contains(0, ends);
            foreach (var wins in (bool[])[true, false])
            {
                var told = Tell(chapter, 1, wins, isSkipped: false);
                Assert.Equal(Expect(chapter, 1, wins), told);
                if (told.IsEnd)
                    ends.Remove(told.Ending);
            }

            Assert.True(ends.Count == 0, $"{chapter.Key}: nothing leads to ending {string.Join(", ", ends)}.");
        }
    }

    [Fact]
    public void Skipping_from_any_step_leads_to_the_same_fights_and_the_same_ending()
    {
        foreach (var chapter in Chapters())
        {
            // The step number stands on both sides of the comparison so that a failure names the
            // step it started from.
            foreach (var step in chapter.Where(static row => row.Action == ActionType.DIALOG))
                Assert.Equal((step.Step, Expect(chapter, step.Step, wins: true)), (step.Step, Tell(chapter, step.Step, wins: true, isSkipped: true)));
        }
    }

    private static IEnumerable<IGrouping<(int Story, int Chapter), BiographyStepsData>> Chapters() =>
        BiographyStepsTable.Instance.filter(static _ => true).GroupBy(static row => (row.CountryOrHeroID, row.ChapterID));

    /// <summary>
    /// Returns the expected result of playing a chapter: whether the player reaches an ending, the number of this ending, and the number of fights.
    /// </summary>
    /// <param name="from">The step at which the player starts.</param>
    /// <param name="wins">Whether the player wins all fights.</param>
    private static (bool IsEnd, int Ending, int Fights) Expect(IEnumerable<BiographyStepsData> chapter, int from, bool wins)
    {
        var rows = chapter.ToDictionary(static row => row.Step);
        var fights = 0;
        // With two next steps, the first follows a victory and the second a defeat: [5, 9] leads
        // to 5 or 9. A single next step is taken in both cases.
        for (var row = rows[from]; ; row = rows[row.NextStep[row.NextStep.Length > 1 && !wins ? 1 : 0]])
        {
            // Fights are counted before the check for the end, so a battle in the last row is
            // included.
            if (row.Action is ActionType.BATTLE or ActionType.BATTLE_VS)
                fights++;
            if (row.Action == ActionType.COMPLETE || row.NextStep.Length == 0)
                return (row.Action == ActionType.COMPLETE, row.CompleteStatus, fights);
        }
    }

    private (bool IsEnd, int Ending, int Fights) Tell(IGrouping<(int Story, int Chapter), BiographyStepsData> chapter, int from, bool wins, bool isSkipped)
    {
        (bool, int, int)? told = null;
        // The callback reads this counter when the story ends, so it reports the fights answered
        // up to then.
        var fights = 0;
        BioHeroStoryUI.Show(
            chapter.Key.Story < FirstCountry, chapter.Key.Story, chapter.Key.Chapter, (result, _, branch) => told = (result, branch, fights), from, new FakeBioActionFactory());
        // The body runs again and again and handles one page at a time. The question is checked
        // before the talk, so a fight is answered first if both are up. The result stays null
        // until the story calls back, and this ends the wait.
        game.Until(() =>
        {
            if (IsUp(Question))
            {
                fights++;
                game.Tap(wins ? "YesButton" : "NoButton");
                game.AwaitGone(Question);
            }
            else if (IsUp(Talk) && isSkipped)
            {
                PlayedGame.Escape();
            }
            else if (IsUp(Talk))
            {
                PlayedGame.Tap(0, -400);
            }

            return told != null;
        });
        game.AwaitGone(StoryPage);
        return told!.Value;
    }
}
