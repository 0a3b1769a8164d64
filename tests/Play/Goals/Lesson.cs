using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Goals;

/// <summary>Plays through the lesson of a goal: taps the highlighted buttons and advances the dialogs.</summary>
internal static class Lesson
{
    private const int MostFrames = 3000;
    private const int LongestGap = 60;

    private static readonly Vector2[] besides = [new(-900, -500), new(-900, 0), new(-900, 200), new(900, 0)];

    public static TutorialControllerBase? Present =>
        MenuManager.Instance.ShowPanels.FirstOrDefault(static page => page.PageName.StartsWith("ChapterTutorial", StringComparison.Ordinal)) as TutorialControllerBase;

    public static Node? Light => Present is { } lesson ? (lesson.CircleHint.Target ?? lesson.QuadHint.Target)?.Node : null;

    /// <summary>Follows the lesson to its end, or until the given page is open.</summary>
    public static void Follow(PlayedGame game, string until = "")
    {
        game.Settle();
        var lesson = Present?.PageName;
        var taps = 0;
        for (var (frames, gap) = (0, 0); gap < LongestGap && (until.Length == 0 || !MenuManager.Instance.isPageShowed(until)); frames++)
        {
            // The next lesson may start a few frames after the previous one. So a short time without a lesson doesn't end the loop.
            gap = Present == null ? gap + 1 : 0;
            Assert.True(frames < MostFrames, $"{Present?.PageName} doesn't end.");
            if (Light is { } light)
            {
                PlayedGame.Step(15);
                if (light != Light)
                    continue;
                PlayedGame.Keep($"{lesson}-{++taps}");
                PlayedGame.Tap(light);
            }
            else if (MenuManager.Instance.isPageShowed(PAGE_DIALOG))
            {
                PlayedGame.Tap(0, 0);
            }

            PlayedGame.Step();
        }

        Assert.True(lesson == null || until.Length == 0 || MenuManager.Instance.isPageShowed(until), $"{lesson} has not led to {until}.");
    }

    /// <summary>
    /// Ends the lesson by tapping outside of the highlight. A page that has just opened may start another lesson, so this method waits a moment and
    /// ends that lesson too.
    /// </summary>
    public static void BreakOff(PlayedGame game)
    {
        for (var gap = 0; gap < LongestGap; gap++)
        {
            PlayedGame.Step();
            if (Present == null)
                continue;
            var free = besides.First(static place => HitTest.Below<GuideCover>(place)?.GetInParents<Button>() == null);
            PlayedGame.Tap(free.X, free.Y);
            game.Until(static () => Present == null);
        }
    }
}
