using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Shareproto;

namespace Hufu.Pages.Tutorial;

/// <summary>The player trains his first batch of soldiers in the barracks, has it hurried, and takes them in.</summary>
public sealed class SetTeamActionBarrackSoldiers : GuideStep
{
    private const string Camp = "PageCamp";
    private const string Slots = "PageCampBarrackSoliderList";
    private const string Training = "PageCampBarrackSoldiers";

    /// <summary>The list is brought up to date every second.</summary>
    private const double SignDue = 1.5;

    private static BarrackSoldier? Slot => BarrackSlots.All.FirstOrDefault(static slot => slot.Id == 1);

    private static bool IsFinished => Slot is { } slot && BarrackSlots.IsFinished(slot);

    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(Camp, "CampBarrackButton", "on_camp_click_barrack_btn");
        yield return Press(Camp, "CampBarrackSoldiersButton", When(Slots, "on_camp_barrack_soldiers_list_show_end"));
        if (Slot is { OutputData: 0, LockState: not 1 })
            yield return Press(Slots, "data_camp_barrack_soldiers_list_lock_btn", "on_camp_barrack_soldiers_list_lock");
        if (Slot is { OutputData: 0 })
        {
            yield return Press(Slots, "data_camp_barrack_soldiers_list_bar_solider_btn", When(Training, "on_camp_barrack_soldiers_show_end"), Light.Ring);
            yield return Press(Training, "CampBarrackSoldiersTrainButton", "on_camp_barrack_soldiers_click_train_btn");
        }

        yield return Wait.For(Hurry());
        yield return Wait.For(Collect());
        yield return PressAndReport(Slots, "data_camp_barrack_soldiers_list_close_btn", "on_camp_barrack_soldiers_list_close", Light.Ring);
    }

    /// <summary>Nobody pays for soldiers and then leaves them in the yard.</summary>
    private IEnumerator<Wait> Collect()
    {
        const string button = Const.TutorialGuide.DATA_CAMP_BARRACK_SOLDIERS_LIST_COLLECT_BTN;
        var end = Time.RealNow + SignDue;
        yield return Wait.Until(() => IsThere(Slots, button) || Time.RealNow > end);
        if (!IsFinished || !IsThere(Slots, button))
            yield break;
        Point(TutorialSystem.Instance.GetData(Slots, button)!);
        IsPatient = true;
        yield return Wait.Until(static () => !IsFinished);
        IsPatient = false;
        LetGo();
    }

    /// <summary>The batch may be ready before the player has decided, and he may keep his gold.</summary>
    private IEnumerator<Wait> Hurry()
    {
        const string button = "data_camp_barrack_soldiers_list_speed_up_btn";
        var hurried = When(Slots, "on_camp_barrack_soldiers_list_speedup");
        yield return Wait.Until(static () => IsFinished || IsThere(Slots, button));
        if (IsFinished)
            yield break;
        Point(TutorialSystem.Instance.GetData(Slots, button)!);
        IsPatient = true;
        yield return Wait.Until(() => hurried.IsPast || IsFinished || IsCovered());
        LetGo();
        yield return Uncovered();
        yield return Wait.Until(static () => !IsUp(Const.Menu.PAGE_WAITING));
        IsPatient = false;
    }
}
