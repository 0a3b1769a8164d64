using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Speaks about the hero himself.</summary>
public sealed class TutorialBattleGameHpTipAction : HeroCardTip
{
    protected override Component PieceOf(BattleUISkillHero card) => card.HeadIcon;
}
