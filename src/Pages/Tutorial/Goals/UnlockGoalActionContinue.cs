using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks whether the guide shall go on. Whoever has had enough is left alone for good.</summary>
public sealed class UnlockGoalActionContinue : WayStep
{
    private const string Question = "LOC_UNLOCKGOALACTIONCONTINUE_CONTINUE_ASK";

    /// <summary>Seconds until it is asked again, if he has only put it away.</summary>
    private const double SecondThought = 2;

    /// <summary>The last row of the track.</summary>
    private const int LastRow = 30;

    protected override IEnumerator<Wait> Guide()
    {
        bool? answer = null;
        while (answer == null)
        {
            yield return Wait.Until(static () => !Pages.IsTaken(Const.Menu.PAGE_MESSAGEBOX_CONFIRM));
            MenuHelper.ShowMessageBoxConfirmPage(
                Util._T(Question),
                isWanted => answer = isWanted,
                okStr: Util._T("LOC_UNLOCKGOALACTIONCONTINUE_GO"),
                noStr: Util._T("LOC_UNLOCKGOALACTIONCONTINUE_ALONE"));
            yield return Wait.Until(() => answer != null || !Pages.IsTaken(Const.Menu.PAGE_MESSAGEBOX_CONFIRM));
            if (answer == null)
                yield return Wait.Seconds(SecondThought);
        }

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
