using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;

namespace Hufu.LocalServer.Court;

/// <summary>Who is received by the heroes in the mansions of the cities.</summary>
internal static class Mansions
{
    private const string RankCondition = "0";
    private const string CityCondition = "1";

    /// <summary>The row of a hero whom the ruler visits now: he has to be in the hero's city, and welcome.</summary>
    public static HeroHeroClassData Host(Player player, uint heroClass)
    {
        var host = player.Realm.Tables.Get<HeroHeroClassTable>().findById((int)heroClass) ?? throw new Refusal(ErrorCode.NoThisHero);
        Refusal.Unless(player.Record.CityId == host.City && MayVisit(player, host), ErrorCode.VisitConditionsNotEnough);
        return host;
    }

    /// <summary>A hero receives those whom he serves, those who meet his conditions, and everybody whom the guide still leads.</summary>
    public static bool MayVisit(Player player, HeroHeroClassData host) =>
        Welcomes(player, host)
        || Recruiting.OfClass(player, (uint)host.ID).Any()
        || GuideRows.Leads(player);

    /// <summary>The ruler meets his conditions, and so will be received after the guide too.</summary>
    public static bool Welcomes(Player player, HeroHeroClassData host) => host.VisitCondition.All(condition => IsMet(player, condition));

    private static bool IsMet(Player player, string condition) =>
        condition.Split(';') is [var kind, var text, ..] && uint.TryParse(text, CultureInfo.InvariantCulture, out var value) && kind switch
        {
            RankCondition => player.Record.Rank >= value,
            CityCondition => player.Realm.Land.City(value)?.Force == player.Record.Force,
            _ => false,
        };
}
