using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>Inserts names of people and places into tutorial texts.</summary>
internal static class TutorialNames
{
    /// <summary>Replaces the placeholders. A placeholder whose value is unknown stays in the text.</summary>
    public static string Fill(string text, int heroClass)
    {
        if (!text.Contains('$'))
            return text;
        return text
            .Replace("$playername$", Player.PlayerName, StringComparison.Ordinal)
            .Fill("$forcename$", ForceForceTable.Instance.findById(Player.ForceId)?.Name)
            .Fill("$cityname$", WorldCityCityTable.Instance.findById(Player.CurrentCityId)?.LocName)
            .Fill("$firstheroname$", HeroHeroTable.Instance.findById(Player.SelectedHero)?.Name1)
            .Fill("$heroname$", HeroHeroClassTable.Instance.findById(heroClass)?.Name1)
            .Fill("$borncityname$", WorldCityCityTable.Instance.findById(Player.CampCityId)?.LocName);
    }

    private static string Fill(this string text, string placeholder, string? key) =>
        key == null ? text : text.Replace(placeholder, Util._T(key), StringComparison.Ordinal);
}
