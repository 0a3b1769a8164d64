using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>A step of the lesson on the page of a war, which comes and goes behind clouds.</summary>
public abstract class WarPageStep : LessonStep
{
    protected const string Page = Const.Menu.PAGE_WORLD_WAR;

    /// <summary>The war of a lesson that was broken off is no real one: it goes with its page.</summary>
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
