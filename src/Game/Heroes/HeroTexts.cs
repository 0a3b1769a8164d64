using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Formats short texts for hero cards.</summary>
public static class HeroTexts
{
    public static string Name(LocalHeroData hero) => Util._T(hero.BaseHeroData.Name1);

    public static string Story(LocalHeroData hero) => Util._T($"LOC_HERO_STORY_{hero.BaseHeroData.Class}");

    /// <summary>
    /// Returns a text like "Own power 12860". This is the hero's power without the bonuses from cities, title, guild, weapons and fates. The cards of
    /// troops and line-ups show the power with these bonuses.
    /// </summary>
    public static string Power(LocalHeroData hero) => $"{Util._T("LOC_HERO_OWN_POWER")} {hero.GetCurrentPower()}";

    public static string Number(int number) => Wording.Small("{0}", number);

    /// <summary>Returns the number of promotions since the last awakening, like "+3", or an empty text if there are none.</summary>
    public static string Promotion(int starLevel) => starLevel < 1 ? "" : Wording.Small("+{0}", starLevel);

    /// <summary>Returns a text like "Guan Yu +3" or "Awakened +2".</summary>
    public static string Promoted(string name, int starLevel) => $"{name} {Promotion(starLevel)}".Trim();

    public static string Promoted(LocalHeroData hero) => Promoted(Name(hero), hero.HeroStarLevel);

    /// <summary>Returns a text with the number of command points that the hero takes up in a troop.</summary>
    public static string Cost(int captainPoints) => Wording.Small(Util._T("LOC_HERO_COST"), captainPoints);

    /// <summary>
    /// Returns a text that says how far a hero has been upgraded. For example, "Awakened +2" means one awakening, followed by two promotions. A hero
    /// without upgrades has "+0".
    /// </summary>
    public static string Stage(int starLevel, int awakening) =>
        Promoted(Const.GetHeroEvolveLevelName(starLevel: 0, awakening), starLevel) is { Length: > 0 } name ? name : "+0";
}
