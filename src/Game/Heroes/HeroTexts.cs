using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>The short texts on heroes' cards.</summary>
public static class HeroTexts
{
    public static string Name(LocalHeroData hero) => Util._T(hero.BaseHeroData.Name1);

    public static string Story(LocalHeroData hero) => Util._T($"LOC_HERO_STORY_{hero.BaseHeroData.Class}");

    /// <summary>
    /// Like "Own power 12860": without what cities, title, guild, weapons and bonds add to attack, health and soldiers. The power on the cards
    /// of troops and line-ups counts that too.
    /// </summary>
    public static string Power(LocalHeroData hero) => $"{Util._T("LOC_HERO_OWN_POWER")} {hero.GetCurrentPower()}";

    public static string Number(int number) => Wording.Small("{0}", number);

    /// <summary>The promotions since the last awakening; nothing before the first.</summary>
    public static string Promotion(int starLevel) => starLevel < 1 ? "" : Wording.Small("+{0}", starLevel);

    /// <summary>Like "Guan Yu +3" or "Awakened +2".</summary>
    public static string Promoted(string name, int starLevel) => $"{name} {Promotion(starLevel)}".Trim();

    public static string Promoted(LocalHeroData hero) => Promoted(Name(hero), hero.HeroStarLevel);

    /// <summary>What the hero takes of a troop's command.</summary>
    public static string Cost(int captainPoints) => Wording.Small(Util._T("LOC_HERO_COST"), captainPoints);

    /// <summary>How far a hero has risen, like "Awakened +2"; "+0" for one who has not begun.</summary>
    public static string Stage(int starLevel, int awakening) =>
        Promoted(Const.GetHeroEvolveLevelName(starLevel: 0, awakening), starLevel) is { Length: > 0 } name ? name : "+0";
}
