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
    private const int Clashes = 5;
    private const double CurtainSeconds = 2;

    /// <summary>Whoever plans nothing is not held.</summary>
    private const double MostSeconds = 15;

    /// <summary>Lets the heroes charge, and points at the attack until one is planned for each clash.</summary>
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
        yield return Wait.For(Attack(1));

        // The heroes charge behind a curtain.
        yield return Wait.RealSeconds(CurtainSeconds);
        yield return Wait.For(Attack(Clashes - 1));
    }

    /// <summary>The button stays where it is: it goes as soon as the duel is decided.</summary>
    private IEnumerator<Wait> Attack(int times)
    {
        yield return Wait.Until(static () => IsThere(Duel, Const.TutorialGuide.DATA_BATTLE_VS_INPUT_BTN_1));
        var button = TutorialSystem.Instance.GetData(Duel, Const.TutorialGuide.DATA_BATTLE_VS_INPUT_BTN_1)!;
        Mark(button);
        Controller.PointAt(button);
        var end = Time.RealNow + MostSeconds;
        for (var planned = 0; planned < times && button.ActiveInTree && Time.RealNow < end; planned++)
        {
            var attacked = When(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_CLICK_ATTACK_BTN);
            yield return Wait.Until(() => attacked.IsPast || !button.ActiveInTree || Time.RealNow > end);
        }

        Mark(null);
        Controller.FingerObject.Active = false;
    }
}
