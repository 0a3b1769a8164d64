using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player trains their first soldiers in the barracks and speeds up the training.</summary>
public sealed class SetTeamActionBarrackSoldiers : GuideStep
{
    private static BarrackSoldier? Slot => BarrackSlots.All.FirstOrDefault(static slot => slot.Id == 1);

    private static bool IsFinished => Slot is { } slot && BarrackSlots.IsFinished(slot);

    protected override IEnumerator<Wait> Guide()
    {
        if (!IsUp(PAGE_CAMP_BARRACK_SOLDIERS_LIST))
            yield return Wait.For(OpeningBarracks());
        if (Slot is { OutputData: 0, LockState: not 1 })
            yield return Press(PAGE_CAMP_BARRACK_SOLDIERS_LIST, DATA_CAMP_BARRACK_SOLDIERS_LIST_LOCK_BTN, EVENT_CAMP_BARRACK_SOLDIERS_LIST_LOCK);
        if (Slot is { OutputData: 0 })
        {
            yield return Press(
                PAGE_CAMP_BARRACK_SOLDIERS_LIST, DATA_CAMP_BARRACK_SOLDIERS_LIST_BAR_SOLIDER_BTN,
                When(PAGE_CAMP_BARRACK_SOLDIERS, EVENT_CAMP_BARRACK_SOLDIERS_SHOW_END));
            yield return Press(PAGE_CAMP_BARRACK_SOLDIERS, DATA_CAMP_BARRACK_SOLDIERS_TRAIN_BUTTON, EVENT_CAMP_BARRACK_SOLDIERS_CLICK_TRAIN_BTN);
        }

        yield return Wait.For(Hurry());
        yield return PressAndReport(PAGE_CAMP_BARRACK_SOLDIERS_LIST, DATA_CAMP_BARRACK_SOLDIERS_LIST_CLOSE_BTN, EVENT_CAMP_BARRACK_SOLDIERS_LIST_CLOSE, Light.Ring);
    }

    private IEnumerator<Wait> OpeningBarracks()
    {
        yield return Press(PAGE_CAMP, DATA_CAMP_BARRACK_BUTTON, EVENT_CAMP_CLICK_BARRACK_BTN);
        var listed = When(PAGE_CAMP_BARRACK_SOLDIERS_LIST, EVENT_CAMP_BARRACK_SOLDIERS_LIST_SHOW_END);
        yield return Press(PAGE_CAMP, DATA_CAMP_BARRACK_SOLDIERS_BUTTON, EVENT_CAMP_CLICK_BARRACK_SOLDIERS_BTN);
        yield return listed;
    }

    /// <summary>
    /// Highlights the button that speeds up the training. The highlight stays until the training is finished, not only until the player taps the
    /// button. After the tap, the player must still confirm the speed-up.
    /// </summary>
    private IEnumerator<Wait> Hurry()
    {
        const string button = DATA_CAMP_BARRACK_SOLDIERS_LIST_SPEED_UP_BTN;
        var hurried = When(PAGE_CAMP_BARRACK_SOLDIERS_LIST, EVENT_CAMP_BARRACK_SOLDIERS_LIST_SPEEDUP);
        yield return Wait.Until(static () => IsFinished || IsThere(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button));
        if (IsFinished)
            yield break;
        Point(TutorialSystem.Instance.GetData(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button)!);
        IsPatient = true;
        yield return Wait.Until(() => hurried.IsPast || IsFinished);
        IsPatient = false;
        LetGo();
    }
}
