using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>The player places his men as he likes and charges, or gives orders first. Either ends the lesson.</summary>
public sealed class TutorialEndSoldierTypeAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        When(FormationPage, EVENT_BATTLE_UI_FORMATION_CLICK_COMMAND_BTN, _ => End());
        Free(true);
        yield return PressAny(Buttons, When(FormationPage, EVENT_BATTLE_UI_FORMATION_CLICK_START_BTN));
        End();
    }

    private static Node[] Buttons() =>
        [.. new[] { DATA_BATTLE_UI_FORMATION_START_BTN, DATA_BATTLE_UI_FORMATION_COMMAND_BTN }.Select(static key => TutorialSystem.Instance.GetData(FormationPage, key)).OfType<Node>()];

    private void End()
    {
        Hurry();
        Leave();
    }
}
