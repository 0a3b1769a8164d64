using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>A filter for lists of heroes, by stars, country and type of soldiers.</summary>
/// <param name="Force">Id of the country; 0 for all heroes who belong to none of the three kingdoms.</param>
/// <param name="Legion">Soldier types separated by "_"; empty for any.</param>
public readonly record struct HeroFilter(int Star, int Force, string Legion)
{
    public const int Any = -1;

    /// <summary>Name of the sprite for heroes who belong to none of the three kingdoms.</summary>
    public const string LordsMark = "HeroInfo_Qun";

    public static HeroFilter None { get; } = new(Any, Any, "");

    public bool Passes(LocalHeroData hero) =>
        (Force < 0 || hero.CardForce == Force || (Force == 0 && Const.GetHeroForceMarkByForce(hero.CardForce) == LordsMark))
        && (Star < 0 || HeroOrder.StarOf(hero.BaseHeroData.Class) == Star)
        && (Legion.Length == 0 || Legion.Split('_').Contains(HeroTexts.Number((int)hero.BaseHeroData.SoldierType)));
}
