using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Play.Tests.Goals;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>The back key closes the foremost thing, whatever is lit on it.</summary>
public sealed class BackKeyTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    [Fact]
    public void A_lit_button_goes_with_its_window()
    {
        GoalRoutes.Go(GoalType.CYCLE_BATTLE);
        Lesson.Follow(game, until: PAGE_CYCLE_BATTLE);
        game.Until(static () => Lesson.Light != null);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_CYCLE_BATTLE);
        game.Settle();
        Assert.Equal((null, false), (Lesson.Present, MenuManager.Instance.IsTaken(PAGE_QUIT)));
    }
}
