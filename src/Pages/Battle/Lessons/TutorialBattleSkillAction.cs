using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>The fight stands still until the player has cast a skill by himself. That ends the lesson.</summary>
public sealed class TutorialBattleSkillAction : BattleLesson
{
    /// <summary>Lies over everything but the heroes' cards.</summary>
    public Node SkillCollider;

    protected override IEnumerator<Wait> Guide()
    {
        Hold();
        Free(true);
        (IsPatient, SkillCollider.Active) = (true, true);
        var cast = When(FightPage, "on_battle_game_skill_release");
        if (FirstCard?.Node.GetInParents<BattleUISkillPanel2>()?.FindReady() is var (card, way))
        {
            Mark(card.Node);
            Controller.DialogObject.StayClearOf(AreaOf(card.Node));
            var start = card.BigSkillCircleAnchor.Position.AsVector2();
            Stroke(start, start + way);
        }

        yield return cast;
        SkillCollider.Active = false;
        GoOn();
        Leave();
    }
}
