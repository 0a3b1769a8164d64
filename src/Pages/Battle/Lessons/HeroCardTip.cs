using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Explains one part of the card of the player's first hero.</summary>
public abstract class HeroCardTip : BattleLesson
{
    protected abstract Component PieceOf(BattleUISkillHero card);

    protected override IEnumerator<Wait> Guide()
    {
        if (FirstCard is { } card)
        {
            Mark(PieceOf(card).Node);
            Controller.DialogObject.StayClearOf(AreaOf(card.Node));
        }

        yield return Said();
    }
}
