using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Goals;
using Hufu.Pages.Main;
using Hufu.Play.Tests.City;

namespace Hufu.Play.Tests.Goals;

/// <summary>The sample ruler and the corner of the main screen that holds his goals.</summary>
public abstract class GoalJourney : CityJourney
{
    protected const string Panel = "PageGoalPanel";

    protected static GoalCard Card => PlayedGame.Find<GoalCard>("PageMain");

    protected static MainTaskInfoUI Line => PlayedGame.Find<MainTaskInfoUI>("PageMainTaskInfo");

    protected GoalPanelUI OpenPanel()
    {
        Tap(Line.ChapterButton);
        return game.Await<GoalPanelUI>(Panel);
    }

    /// <summary>So many chapters lie behind him.</summary>
    protected void Skip(int chapters)
    {
        Arrange(ruler => ruler.Get<GoalProgress>().Chapter = chapters);
        Player.RefreshGoals();
        game.Settle();
    }

    /// <summary>Takes an award, and the level that it may have brought.</summary>
    protected void Pocket()
    {
        TakeAward();
        if (MenuManager.Instance.isPageShowed("PageLevelUp"))
            Back("PageLevelUp");
    }
}
