using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Pauses the fight until the player has cast a skill, which ends the lesson.</summary>
public sealed class TutorialBattleSkillAction : BattleLesson
{
    /// <summary>Blocks input outside the heroes' cards.</summary>
    public Node SkillCollider;

    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        // Turn off the step's time limit. The player may have to wait for a skill, for example because an enemy has silenced the hero.
        IsPatient = true;
        MiniSkillPoint? ready = null;
        yield return Wait.Until(() => (ready = FirstCard?.Node.GetInParents<BattleUISkillPanel2>()?.FindReady()) != null);
        Hold();
        Free(true);
        SkillCollider.Active = true;
        var cast = When(FightPage, EVENT_BATTLE_GAME_UI_SKILL_RELEASE);
        Mark(ready!.Node);
        Say();
        Controller.DialogObject.StayClearOf(AreaOf(ready.Node));
        Controller.PointAt(ready.State.Icon);
        yield return cast;
        SkillCollider.Active = false;
        GoOn();
        Leave();
    }
}
