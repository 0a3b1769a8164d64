using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Pauses the fight and explains the action points that skills cost.</summary>
public sealed class TutorialBattleGameApTipAction : HeroCardTip
{
    public override void Show()
    {
        Hold();
        base.Show();
    }

    protected override Component PieceOf(BattleUISkillHero card) => card.ApRoot;
}
