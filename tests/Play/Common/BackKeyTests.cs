using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Common;
using Hufu.Play.Tests.Goals;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>Checks that the back key closes the topmost window, unless the tutorial highlights a button in it.</summary>
public sealed class BackKeyTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    [Fact]
    public void A_lit_button_keeps_its_window_until_the_player_taps_beside_it()
    {
        GoalRoutes.Go(GoalType.CYCLE_BATTLE);
        Lesson.Follow(game, until: PAGE_CYCLE_BATTLE);
        game.Until(static () => Lesson.Light != null);
        PlayedGame.Escape();
        game.Settle();
        Assert.True(Lesson.Light != null && MenuManager.Instance.isPageShowed(PAGE_CYCLE_BATTLE));
        Lesson.BreakOff(game);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_CYCLE_BATTLE);
    }

    /// <summary>The player must be able to answer a question even if a notice is still opening.</summary>
    [Fact]
    public void A_question_obeys_its_answer_while_a_notice_is_on_its_way()
    {
        game.Settle();
        PlayedGame.Escape();
        var question = game.Await<QuitUI>(PAGE_QUIT);
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_QUIT_TITLE"));
        Assert.True(MenuManager.Instance.IsOnItsWay(PAGE_MESSAGEBOX));
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, question.NoButton.Node.Position.AsVector2()));
        InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, question.NoButton.Node.Position.AsVector2()));
        game.Await(PAGE_MESSAGEBOX);
        Assert.False(question.IsShowed);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_MESSAGEBOX);
    }
}
