using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;

namespace Hufu.LocalServer.Court;

/// <summary>Decides which players may visit the heroes in the mansions of the cities.</summary>
internal static class Mansions
{
    private const string RankCondition = "0";
    private const string CityCondition = "1";

    /// <summary>
    /// Returns the table row of the hero that the player is visiting. Refuses if the player isn't in the hero's city or isn't welcome there.
    /// </summary>
    public static HeroHeroClassData Host(Player player, uint heroClass)
    {
        var host = player.Realm.Tables.Get<HeroHeroClassTable>().findById((int)heroClass) ?? throw new Refusal(ErrorCode.NoThisHero);
        Refusal.Unless(player.Record.CityId == host.City && MayVisit(player, host), ErrorCode.VisitConditionsNotEnough);
        return host;
    }

    /// <summary>Whether the player may visit the hero. Always true during the tutorial.</summary>
    public static bool MayVisit(Player player, HeroHeroClassData host) =>
        Welcomes(player, host)
        || Recruiting.OfClass(player, (uint)host.ID).Any()
        || GuideRows.Leads(player);

    /// <summary>
    /// Whether the player meets the hero's conditions for visitors, such as a minimum rank. <see cref="MayVisit"/> also allows some visits without
    /// these conditions, for example during the tutorial.
    /// </summary>
    public static bool Welcomes(Player player, HeroHeroClassData host) => host.VisitCondition.All(condition => IsMet(player, condition));

    /// <summary>Whether the hero only receives players whose country holds a certain city. Such a hero becomes unavailable when the city is lost.</summary>
    public static bool AsksForCity(HeroHeroClassData host) => host.VisitCondition.Any(static condition => condition.Split(';')[0] == CityCondition);

    private static bool IsMet(Player player, string condition) =>
        condition.Split(';') is [var kind, var text, ..] && uint.TryParse(text, CultureInfo.InvariantCulture, out var value) && kind switch
        {
            RankCondition => player.Record.Rank >= value,
            CityCondition => player.Realm.Land.City(value)?.Force == player.Record.Force,
            _ => false,
        };
}
