using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player trains his first batch of soldiers in the barracks, has it hurried, and takes them in.</summary>
public sealed class SetTeamActionBarrackSoldiers : GuideStep
{
    /// <summary>The list is brought up to date every second.</summary>
    private const double SignDue = 1.5;

    /// <summary>He has said yes or no. Whoever has only put the question away finds the hand at its button again.</summary>
    private bool hasAnswered;

    private static BarrackSoldier? Slot => BarrackSlots.All.FirstOrDefault(static slot => slot.Id == 1);

    private static bool IsFinished => Slot is { } slot && BarrackSlots.IsFinished(slot);

    /// <summary>Soldiers whom the reserve can't take stay in the yard.</summary>
    private static bool HasRoom =>
        Player.CampData.CampStates.TryGetValue(CampType.BarrackCamp, out var barracks)
        && CampBarrackTable.Instance.findByLevel((int)barracks.Level) is { } level
        && Player.Soldiers is [var reserve, ..] && reserve < level.SoliderMaxLimit;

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

        var hurried = When(PAGE_CAMP_BARRACK_SOLDIERS_LIST, EVENT_CAMP_BARRACK_SOLDIERS_LIST_SPEEDUP);
        while (!hasAnswered && !hurried.IsPast && !IsFinished)
            yield return Wait.For(Hurry(hurried));
        if (!hurried.IsPast && !IsFinished)
        {
            var left = When(PAGE_CAMP_BARRACK_SOLDIERS_LIST, EVENT_CAMP_BARRACK_SOLDIERS_LIST_CLOSE);
            yield return Wait.For(Reconsider(left));
            if (left.IsPast)
            {
                yield return Report();
                yield break;
            }
        }

        yield return Wait.For(Collect());
        yield return PressAndReport(PAGE_CAMP_BARRACK_SOLDIERS_LIST, DATA_CAMP_BARRACK_SOLDIERS_LIST_CLOSE_BTN, EVENT_CAMP_BARRACK_SOLDIERS_LIST_CLOSE, Light.Ring);
    }

    private IEnumerator<Wait> OpeningBarracks()
    {
        yield return Press(PAGE_CAMP, DATA_CAMP_BARRACK_BUTTON, EVENT_CAMP_CLICK_BARRACK_BTN);
        var listed = When(PAGE_CAMP_BARRACK_SOLDIERS_LIST, EVENT_CAMP_BARRACK_SOLDIERS_LIST_SHOW_END);
        yield return Press(PAGE_CAMP, DATA_CAMP_BARRACK_SOLDIERS_BUTTON, EVENT_CAMP_CLICK_BARRACK_SOLDIERS_BTN);
        yield return listed;
    }

    /// <summary>He may think better of it, and leaves when he likes.</summary>
    private IEnumerator<Wait> Reconsider(GuideMoment left)
    {
        Free(true);
        Point(TutorialSystem.Instance.GetData(PAGE_CAMP_BARRACK_SOLDIERS_LIST, DATA_CAMP_BARRACK_SOLDIERS_LIST_CLOSE_BTN)!, Light.Ring);
        yield return Wait.Until(() => left.IsPast || IsFinished);
        LetGo();
        Free(false);
    }

    /// <summary>Nobody pays for soldiers and then leaves them in the yard.</summary>
    private IEnumerator<Wait> Collect()
    {
        const string button = DATA_CAMP_BARRACK_SOLDIERS_LIST_COLLECT_BTN;
        var end = Time.RealNow + SignDue;
        yield return Wait.Until(() => IsThere(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button) || Time.RealNow > end);
        if (!IsFinished || !HasRoom || !IsThere(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button))
            yield break;
        Point(TutorialSystem.Instance.GetData(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button)!);
        IsPatient = true;
        yield return Wait.Until(static () => !IsFinished);
        IsPatient = false;
        LetGo();
    }

    /// <summary>The batch may be ready before the player has decided, and he may keep his gold.</summary>
    private IEnumerator<Wait> Hurry(GuideMoment hurried)
    {
        const string button = DATA_CAMP_BARRACK_SOLDIERS_LIST_SPEED_UP_BTN;
        yield return Wait.Until(static () => IsFinished || IsThere(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button));
        if (IsFinished)
            yield break;
        Point(TutorialSystem.Instance.GetData(PAGE_CAMP_BARRACK_SOLDIERS_LIST, button)!);
        IsPatient = true;
        yield return Wait.Until(() => hurried.IsPast || IsFinished || Controller.IsCovered);
        LetGo();
        Button.AnyClick += NoteAnswer;
        try
        {
            yield return Uncovered();
        }
        finally
        {
            Button.AnyClick -= NoteAnswer;
        }

        yield return Wait.Until(static () => !IsUp(PAGE_WAITING));
        IsPatient = false;
    }

    private void NoteAnswer(Button button) => hasAnswered = true;
}
