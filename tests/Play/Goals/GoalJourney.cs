using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Goals;
using Hufu.Pages.Main;
using Hufu.Play.Tests.City;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Goals;

/// <summary>Base class of the tests about goals. The tests play as the sample ruler, an advanced player with prepared data.</summary>
public abstract class GoalJourney : CityJourney
{
    protected const string Panel = PAGE_GOAL_PANEL_UI;

    protected static GoalCard Card => PlayedGame.Find<GoalCard>(PAGE_MAIN);

    protected static MainTaskInfoUI Line => PlayedGame.Find<MainTaskInfoUI>(PAGE_MAIN_TASK_INFO);

    protected GoalPanelUI OpenPanel()
    {
        Tap(Line.ChapterButton);
        return game.Await<GoalPanelUI>(Panel);
    }

    /// <summary>Sets the number of chapters that the player has finished.</summary>
    protected void Skip(int chapters)
    {
        Arrange(ruler => ruler.Get<GoalProgress>().Chapter = chapters);
        Player.RefreshGoals();
        game.Settle();
    }

    /// <summary>Takes an award and closes the page about a new level, if it opens.</summary>
    protected void Pocket()
    {
        TakeAward();
        if (MenuManager.Instance.isPageShowed(PAGE_LEVEL_UP))
            Back(PAGE_LEVEL_UP);
    }
}
