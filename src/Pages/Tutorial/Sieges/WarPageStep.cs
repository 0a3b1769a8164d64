using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>A step of the lesson on the page of a war, which comes and goes behind clouds.</summary>
public abstract class WarPageStep : LessonStep
{
    protected const string Page = PAGE_WORLD_WAR;

    /// <summary>The war of a lesson from which he has strayed is no real one: it goes with its page.</summary>
    public override void Hide()
    {
        base.Hide();
        if (!IsStrayed)
            return;
        MenuManager.Instance.hidePage(Page);
        SiegeEntry.ForgetSimulated();
    }

    /// <summary>He sends his first team, as into any war. One that can't be sent is in the drill from the start.</summary>
    protected IEnumerator<Wait> SendingTeam()
    {
        var isSent = WorldData.Instance.Drill?.DrillTeam != null;
        if (isSent || Util.IsTeamPositionEmpty(0) || !IsThere(Page, DATA_WORLD_WAR_EMTRY_BUTTON))
            yield break;
        var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
        yield return Press(Page, DATA_WORLD_WAR_EMTRY_BUTTON, When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_WORLD_WAR_CLICK_EMPTY_BUTTON));
        yield return listed;
        yield return PressFirstTeam(When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_TEAM_BUTTON));
        yield return Press(PAGE_PLAYER_RESOURCE_CHOOSE, DATA_PLAYER_RESOURCE_CHOOSE_CHOOSE_BUTTON, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON);
    }

    protected static Wait Clouds(bool areClosed)
    {
        var isDone = false;
        if (UILoadingCloud.Instance is not { } clouds)
            return default;
        if (areClosed)
            clouds.Show(() => isDone = true, isShow: true);
        else
            clouds.Hide(() => isDone = true);
        return Wait.Until(() => isDone);
    }

    protected static IEnumerator<Wait> Closing()
    {
        MenuManager.Instance.hidePage(Page);
        yield return Wait.Until(static () => !IsUp(Page) && MenuManager.Instance.getPageState(Page) != MenuPanel.Status.HIDING);
    }
}
