using Hufu.Engine;
using Hufu.Game.Sieges;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// The player is led in, with his team if he hasn't sent it yet. Nothing is reported, and since he has asked for it, he may look about on the page,
/// go in at once, or leave.
/// </summary>
public sealed class WorldWarActionChooseTeam : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        Free(true);
        StartTask(EndWithPage());
        var entered = TakeOver(Page, EVENT_WORLD_WAR_CLICK_ENTER_BUTTON);
        var sending = StartTask(SendingTeam());
        yield return Wait.Until(() => entered.IsPast || sending.IsDone);
        sending.Stop();
        LetGo();
        yield return Press(Page, DATA_WORLD_WAR_ENTER_BUTTON, entered);
    }

    /// <summary>Its war goes with it, however it went.</summary>
    private IEnumerator<Wait> EndWithPage()
    {
        yield return Wait.Until(static () => !IsUp(Page));
        if (WorldData.Instance.Drill != null)
            SiegeEntry.ForgetSimulated();
        IsBroken = true;
    }
}
