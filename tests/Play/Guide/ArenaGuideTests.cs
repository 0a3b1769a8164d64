/*
 * Visits the arena twice in one game: the first visit must open the tutorial page and show its
 * three messages in order, and the second must not open it.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Play.Tests.Arena;

namespace Hufu.Play.Tests.Guide;

/// <summary>Checks that the arena's tutorial is shown on the first visit only.</summary>
public sealed class ArenaGuideTests : IDisposable
{
    private const string Lesson = "TutorialPVP";

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_visit_to_the_arena_explains_it_in_three_messages()
    {
        game.EnterAndReach(SampleNames.Ruler, 8);
        PlayedArena.TapArena();
        game.Await(Lesson);
        // The tap moves on to the next message, so each text is checked before it.
        for (var i = 1; i <= 3; i++)
        {
            Assert.True(PlayedGame.Sees(Util._T($"LOC_UI_TUTORIAL_PVP_GUIDE_{i}")));
            PlayedGame.Keep($"guide-arena-{i}");
            PlayedGame.Tap(0, 0);
            PlayedGame.Step(10);
        }

        // The back key closes nothing while a tutorial is in front, so the lesson must be gone
        // first.
        game.AwaitGone(Lesson);
        PlayedGame.Escape();
        game.EnterArena();
        Assert.False(MenuManager.Instance.isPageShowed(Lesson));
    }
}
