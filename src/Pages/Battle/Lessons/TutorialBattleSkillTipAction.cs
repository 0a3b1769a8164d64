using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>The player watches the fight until one of his heroes can cast a skill.</summary>
public sealed class TutorialBattleSkillTipAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return When(FightPage, EVENT_BATTLE_GAME_UI_SKILL_READY);
    }
}
