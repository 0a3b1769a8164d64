using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests.Guide;

/// <summary>Checks that the tutorial's last message says what to do next and highlights it.</summary>
public sealed class FarewellTests : IDisposable
{
    private const string Farewell = "TutorialFarewell";
    private const int Question = 26;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    public enum Leave
    {
        ToTheGoal,
        ByTap,
    }

    [Theory]
    [InlineData(Leave.ToTheGoal)]
    [InlineData(Leave.ByTap)]
    public void Who_declines_the_rest_of_the_tutorial_is_shown_the_button_of_his_goal(Leave way)
    {
        game.BeginAt(Question);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.Tap("NoButton");
        var page = game.Await<TutorialControllerBase>(Farewell);
        PlayedGame.Keep("farewell");
        var goal = TutorialSystem.Instance.GetData(PAGE_MAIN, DATA_MAIN_CHAPTER_TASK_BUTTON)!;
        Assert.Equal(goal, page.QuadHint.Target?.Node);

        // The message must stay open until the player taps. If it closed by itself, a player who taps at that moment could hit a button below it by
        // mistake.
        PlayedGame.Step(20 * 30);
        Assert.True(MenuManager.Instance.isPageShowed(Farewell) && page.DialogObject.Node.ActiveInTree);

        // When the menu unfolds, the message moves out of its way.
        MenuManager.Instance.sendEvent(Hufu.Game.Core.Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS);
        PlayedGame.Step(30);
        PlayedGame.Keep("farewell-menu");
        var buttons = PlayedGame.Find<MainUI>(PAGE_MAIN).Menu.Features.Node.AllBelow<MainButton>();
        Assert.NotEmpty(buttons);
        Assert.DoesNotContain(buttons, button => Bounds.Of(page.DialogObject.Frame, page.Node).Overlaps(Bounds.Below(button.Node, page.Node)));
        if (way == Leave.ToTheGoal)
            PlayedGame.Tap(goal);
        else
            PlayedGame.Tap(0, 0);
        game.AwaitGone(Farewell);
        Assert.True(goal.ActiveInTree);
    }
}
