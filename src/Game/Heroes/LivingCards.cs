using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Cards that are alive.</summary>
public static class LivingCards
{
    private const string CardEffect = "CardEffect";

    extension(Util)
    {
        /// <summary>Lets the painting of a card with an effect of its own breathe and glitter. False for any other card: its painting stands still.</summary>
        public static bool SetDynamicCardEffect(Node paint, int heroId)
        {
            paint.Find(CardEffect)?.DestroyNow();
            paint.Get<ClipPlayer>()?.Stop();
            if (HeroHeroTable.Instance.findById(heroId) is not { EffectCard.Length: > 0 } card
                || Effects.Make(Const.ResourcePath.EFFECT_CARDS + card.EffectCard, paint) is not { } effect)
            {
                return false;
            }

            effect.Node.Name = CardEffect;
            paint.GetOrAdd<ClipPlayer>().Play("hero_card_breath");
            return true;
        }
    }
}
