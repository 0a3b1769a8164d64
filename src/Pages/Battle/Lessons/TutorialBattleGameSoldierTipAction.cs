using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Explains the bar of the hero's soldiers, then resumes the fight.</summary>
public sealed class TutorialBattleGameSoldierTipAction : HeroCardTip
{
    public override void Hide()
    {
        base.Hide();
        GoOn();
    }

    protected override Component PieceOf(BattleUISkillHero card) => card.SoldiersBar;
}
