using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>The short texts on heroes' cards. Each is made once, so that a list of cards scrolls without leaving garbage.</summary>
public static class HeroTexts
{
    private static readonly Dictionary<(string Format, int Number), string> made = [];

    public static string Name(LocalHeroData hero) => Util._T(hero.BaseHeroData.Name1);

    public static string Number(int number) => Fill("{0}", number);

    public static string Level(int level) => Fill(Util._T("LOC_UI_COMMON_LEVEL"), level);

    /// <summary>The promotions within a star; nothing before the first.</summary>
    public static string Promotion(int starLevel) => starLevel < 1 ? "" : Fill("+{0}", starLevel);

    /// <summary>What the hero takes of a troop's command.</summary>
    public static string Cost(int captainPoints) => Fill("COST {0}", captainPoints);

    /// <summary>How far a hero has risen, like "Awakened+2"; "+0" for one who has not begun.</summary>
    public static string Stage(int starLevel, int awakening) => Const.GetHeroEvolveLevelName(starLevel, awakening) is { Length: > 0 } name ? name : "+0";

    /// <summary>Only for small numbers that come again and again.</summary>
    public static string Fill(string format, int number)
    {
        if (!made.TryGetValue((format, number), out var text))
            made[(format, number)] = text = string.Format(format, number);
        return text;
    }
}
