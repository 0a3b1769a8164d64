/*
 * Builds a card's look from its class on first request and caches it per card object, so later
 * calls skip the lookups.
 */
using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>The sprites, the background and the number of stars on a hero's card.</summary>
public sealed record HeroLook(string Frame, string Arms, string Force, Texture? Ground, int Stars)
{
    private static readonly ConditionalWeakTable<HeroHeroData, HeroLook> known = [];

    public static HeroLook Of(HeroHeroData card) => known.GetValue(card, static card =>
    {
        var stars = Const.GetHeroRealStar(card.Class);
        var force = Const.GetHeroForceMarkByClass(card.Class);
        // Background names use only 3 to 5 stars: a 1-star card gets the one ending in 3, while
        // Stars stays 1.
        var ground = ResourceManager.getTexture($"UI_HeroGround/{force}{Math.Clamp(stars, 3, 5)}");
        return new HeroLook(Util.GetHeroPaint_Frame(card.Class), Const.GetHeroTypeIconByClass(card.Class), force, ground, stars);
    });
}
