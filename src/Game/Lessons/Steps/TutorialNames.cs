using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>Puts names of people and places into the lines of a tutorial.</summary>
internal static class TutorialNames
{
    /// <summary>Fills the placeholders in; one whose name nobody knows stays.</summary>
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
