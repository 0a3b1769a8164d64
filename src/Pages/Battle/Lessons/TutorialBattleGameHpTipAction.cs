/*
 * Picks HeadIcon as the piece that the inherited Guide marks.
 */
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Explains the hero's portrait.</summary>
public sealed class TutorialBattleGameHpTipAction : HeroCardTip
{
    protected override Component PieceOf(BattleUISkillHero card) => card.HeadIcon;
}
