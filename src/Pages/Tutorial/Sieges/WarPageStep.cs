using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Base of the steps of the siege tutorial in which the player uses the page of a war. Clouds cover the screen while this page opens or closes.
/// </summary>
public abstract class WarPageStep : LessonStep
{
    protected const string Page = Const.Menu.PAGE_WORLD_WAR;

    /// <summary>If the lesson was interrupted, closes the page and removes the simulated war.</summary>
    public override void Hide()
    {
        base.Hide();
        if (!IsStrayed)
            return;
        MenuManager.Instance.hidePage(Page);
        SiegeEntry.ForgetSimulated();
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
