using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks whether the tutorial should continue. If the player declines, the tutorial ends and never starts again.</summary>
public sealed class UnlockGoalActionContinue : WayStep
{
    /// <summary>Id of the tutorial's last lesson. When this lesson counts as completed, the tutorial is over.</summary>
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
