using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Lets the player watch the fight until one of their heroes can cast a skill.</summary>
public sealed class TutorialBattleSkillTipAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return When(FightPage, EVENT_BATTLE_GAME_UI_SKILL_READY);
    }
}
