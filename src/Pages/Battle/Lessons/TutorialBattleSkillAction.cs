using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>The fight stands still until the player has cast a skill by himself. That ends the lesson.</summary>
public sealed class TutorialBattleSkillAction : BattleLesson
{
    /// <summary>Lies over everything but the heroes' cards.</summary>
    public Node SkillCollider;

    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        // A hero who is hit can lose what was ready a moment ago.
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
