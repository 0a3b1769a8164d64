using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// The player is led in, with his team if he hasn't sent it yet. Nothing is reported, and since he has asked for it, he may look about on the page
/// or leave it.
/// </summary>
public sealed class WorldWarActionChooseTeam : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        Free(true);
        StartTask(EndWithPage());
        yield return SendTeam();
        yield return Lead(Page, DATA_WORLD_WAR_ENTER_BUTTON, TakeOver(Page, EVENT_WORLD_WAR_CLICK_ENTER_BUTTON));
    }

    private IEnumerator<Wait> EndWithPage()
    {
        yield return Wait.Until(static () => !IsUp(Page));
        IsBroken = true;
    }
}
