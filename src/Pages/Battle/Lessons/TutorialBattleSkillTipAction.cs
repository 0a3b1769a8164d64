using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>The player watches the fight until one of his heroes can cast a skill.</summary>
public sealed class TutorialBattleSkillTipAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return When(FightPage, "on_battle_game_skill_ready");
    }
}
