using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Animates the paintings of special hero cards.</summary>
public static class LivingCards
{
    private const string CardEffect = "CardEffect";

    extension(Util)
    {
        /// <summary>Adds the card's own effect and a breathing animation to its painting. Returns false if the card has no effect.</summary>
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
