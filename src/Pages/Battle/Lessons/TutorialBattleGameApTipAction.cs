using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>The fight stands still from here on, and somebody speaks about the points that skills cost.</summary>
public sealed class TutorialBattleGameApTipAction : HeroCardTip
{
    public override void Show()
    {
        Hold();
        base.Show();
    }

    protected override Component PieceOf(BattleUISkillHero card) => card.ApRoot;
}
