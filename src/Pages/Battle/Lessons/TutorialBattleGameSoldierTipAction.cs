using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Speaks about the hero's soldiers; then the fight goes on.</summary>
public sealed class TutorialBattleGameSoldierTipAction : HeroCardTip
{
    public override void Hide()
    {
        base.Hide();
        GoOn();
    }

    protected override Component PieceOf(BattleUISkillHero card) => card.SoldiersBar;
}
