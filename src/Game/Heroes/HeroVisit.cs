using System.Globalization;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>
/// Asks whether the player wants to travel to a hero's city to visit the hero. If the hero would refuse the visit, also explains why.
/// </summary>
public static class HeroVisit
{
    /// <param name="pages">Pages to close when the player sets out.</param>
    public static void Offer(int heroClass, params string[] pages)
    {
        if (WorldData.Instance.GetHeroClass(heroClass) is not { BaseHeroData.ID: > 0 } person)
            return;
        if (person.CityID == Player.CurrentCityId)
        {
            MenuHelper.ShowMessageBoxPage(Util.Fill("LOC_UI_HERO_INFO_VISIT_ERROR", Marked(heroClass)));
            return;
        }

        if (WorldCityCityTable.Instance.findById(person.CityID) is not { } city)
            return;
        MenuHelper.Confirm(Question(heroClass, city), () =>
        {
            foreach (var page in pages)
                MenuManager.Instance.hidePage(page);
            Util.GotoCity(person.CityID);
        });
    }

    /// <summary>
    /// Returns the text that asks whether the player wants to travel to a city to visit a hero. If the hero would refuse the visit, the text also
    /// says why.
    /// </summary>
    public static string Question(int heroClass, WorldCityCityData city)
    {
        var question = Util.Fill("LOC_UI_HERO_INFO_VISIT_CONFIRM", Util._T(city.LocName), Marked(heroClass));
        return WhyNot(heroClass) is { } reason ? $"{question}\r\n{Verdict.Bad}{reason}[-]" : question;
    }

    /// <summary>Returns the reason why the player can't visit the hero now. Null if a visit is possible.</summary>
    public static string? WhyNot(int heroClass)
    {
        if (!Util.IsCanVisitByClass(heroClass))
        {
            var missing = HeroHeroClassTable.Instance.findById(heroClass)!.VisitCondition
                .Where(static condition => !Util.IsVisitConditionMet(condition)).Select(Words).OfType<string>();
            return Util.Fill("LOC_HERO_VISIT_REFUSED", Util.sGetHeroNameByClass(heroClass), Util.Listed(missing));
        }

        return Util.GetHeroCdTime(heroClass) > 0
            ? Util._T("LOC_UI_HERO_STATE_DESC") + Util._T("LOC_UI_WORLD_MAP_LIST_ITEM_CAN_NOT_VISIT")
            : null;
    }

    /// <summary>Returns a text that describes a condition for visiting a hero, or null if the kind of condition is unknown.</summary>
    public static string? Words(string condition)
    {
        if (condition.Split(';') is not [var kind, var text, ..] || !int.TryParse(text, CultureInfo.InvariantCulture, out var value))
            return null;
        return kind switch
        {
            Util.VisitByRank => Util.Fill("LOC_UI_FEAST_HERO_CONDITION_RANK", Util.sGetRankName((uint)value)),
            Util.VisitByCity => Util.Fill("LOC_UI_FEAST_HERO_CONDTION_FORCE", Util.CityName(value)),
            _ => null,
        };
    }

    public static bool IsOfRank(string condition) => condition.Split(';')[0] == Util.VisitByRank;

    private static string Marked(int heroClass) => $"[57A631]{Util.sGetHeroNameByClass(heroClass)}[-]";
}
