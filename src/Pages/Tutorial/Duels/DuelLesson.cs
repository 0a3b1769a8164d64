using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>A step over the screen of a duel, which waits for the guide before its heroes charge. It goes with the duel at the latest.</summary>
public abstract class DuelLesson : LessonStep
{
    private const string Duel = Const.TutorialGuide.TYPE_BATTLE_VS;

    /// <summary>Whoever has planned nothing for so long is shown what he could do.</summary>
    private const double HesitationSeconds = 3;

    /// <summary>Lets the heroes charge, and points at the attack for the first clash. The others are the player's own choice.</summary>
    protected Wait Charge() => Wait.For(Charging());

    protected override void OnUpdate()
    {
        if (VSLoading.HasDuel)
            base.OnUpdate();
        else
            IsBroken = true;
    }

    private IEnumerator<Wait> Charging()
    {
        var charging = When(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_START_HIDE_BLOCK);
        Guiding.Tell(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_START);
        IsPatient = true;
        yield return charging;
        Controller.ColliderObject.Active = false;
        yield return Wait.Until(static () => IsThere(Duel, Const.TutorialGuide.DATA_BATTLE_VS_INPUT_BTN_1));

        // The button stays where it is: it goes as soon as the duel is decided.
        var button = TutorialSystem.Instance.GetData(Duel, Const.TutorialGuide.DATA_BATTLE_VS_INPUT_BTN_1)!;
        Controller.DialogObject.StayClearOf(AreaOf(button));
        yield return Wait.For(PointUntil(button, static () => VSLoading.IsMovePlanned));
        Controller.DialogObject.StayClearOf(null);
        Controller.DialogObject.ShowOrHide(false);
        while (button.ActiveInTree)
        {
            var begun = Time.RealNow;
            yield return Wait.Until(() => VSLoading.IsMovePlanned || !button.ActiveInTree || Time.RealNow > begun + HesitationSeconds);
            if (VSLoading.IsMovePlanned)
            {
                yield return Wait.Until(() => !VSLoading.IsMovePlanned || !button.ActiveInTree);
            }
            else if (button.ActiveInTree)
            {
                HintAt(button.Parent!, "LOC_GUIDE_DUEL_CHOOSE");
                yield return Wait.For(PointUntil(button, static () => VSLoading.IsMovePlanned));
                Controller.HintObject.ShowOrHide(false);
            }
        }
    }

    private IEnumerator<Wait> PointUntil(Node button, Func<bool> isDone)
    {
        Mark(button);
        Controller.PointAt(button);
        yield return Wait.Until(() => isDone() || !button.ActiveInTree);
        Mark(null);
        Controller.FingerObject.Active = false;
    }
}
