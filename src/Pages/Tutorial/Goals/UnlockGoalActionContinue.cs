using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks whether the guide should continue. If the player declines, it ends for good.</summary>
public sealed class UnlockGoalActionContinue : WayStep
{
    /// <summary>The last row of the guide's current track.</summary>
    private const int LastRow = 30;

    protected override IEnumerator<Wait> Guide()
    {
        bool? answer = null;
        MenuHelper.ShowMessageBoxConfirmPage(
            Util._T("LOC_UNLOCKGOALACTIONCONTINUE_CONTINUE_ASK"),
            isWanted => answer = isWanted,
            canCancel: false);
        yield return Wait.Until(() => answer != null);
        if (answer == true)
            yield break;
        Player.TutorialId = LastRow;
        NetHelper.setNewGuide(LastRow, 0);
        TutorialSystem.Instance.SendEvent(TutorialSystem.MainTutorialSkipEventName);
        Pages.hidePage(TutorialSystem.MaskPage);
        IsBroken = true;
        yield return Wait.Until(static () => false);
    }
}
