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
    public void The_back_key_closes_no_window_while_one_of_its_buttons_is_highlighted()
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
    public void A_question_can_be_answered_while_a_notice_is_opening()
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
