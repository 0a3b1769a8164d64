using Hufu.LocalServer.Account;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Makes each country that players can join declare a war from time to time, even if no player has proposed one.</summary>
internal sealed class WarCouncil : RealmPart
{
    private const uint SecondsBetweenSittings = 2 * GameCalendar.Minute;
    private const uint SecondsOfRest = 20 * GameCalendar.Minute;
    private const uint SecondsToPrepareNewPlayers = 4 * GameCalendar.Minute;

    /// <summary>How long after their first login new players protect their country from attacks.</summary>
    private const uint SecondsOfProtection = 3 * GameCalendar.Day;

    /// <summary>Result code if the server refuses to add or remove a proposal for a war.</summary>
    private const uint Declined = 1;

    private readonly Dictionary<uint, ReqAddWorldWarApplication> applications = [];
    private readonly Dictionary<uint, uint> restsUntil = [];
    private uint nextSitting;

    public override uint Due => nextSitting;

    public override void Begin() => nextSitting = Realm.Now + SecondsBetweenSittings;

    public override void Advance()
    {
        nextSitting = Realm.Again(SecondsBetweenSittings);
        if (Realm.Interference.KeepsPeace)
            return;
        var wars = Realm.Get<Wars>();

        // Countries with few possible targets choose first, while these targets are still free.
        foreach (var country in Forces.ToChoose(Realm).Select(force => (uint)force.ID).OrderBy(CountTargets))
        {
            if (wars.IsAtWar(country) || Realm.Left(restsUntil.GetValueOrDefault(country)) > 0 || AreAllOnlinePlayersInTutorial(country))
                continue;
            applications.Remove(country, out var wished);
            if (Plans(country).Prepend(wished).FirstOrDefault(plan => plan != null && IsPossible(plan, country)) is not { } chosen)
                continue;
            var guild = Realm.Get<GuildRoll>().Of(country).FirstOrDefault(guild => guild.Leader.IsComputer);
            var seconds = Recruits(country).Any() ? SecondsToPrepareNewPlayers : Wars.SecondsToPrepare;
            wars.Declare(chosen.City1, chosen.City2, guild?.Name ?? "", chosen.Type, seconds, guild?.Id ?? 0);
        }
    }

    [Answers(MessageId.ReqWorldWarApplication)]
    private static WorldWarApplicationAck List(Player player) => new() { Applications = { player.Realm.Get<WarCouncil>().applications.Values } };

    [Answers(MessageId.ReqAddWorldWarApplication)]
    private static AddWorldWarApplicationAck Apply(Player player, ReqAddWorldWarApplication plan)
    {
        Membership.GuildLedBy(player);
        var council = player.Realm.Get<WarCouncil>();
        var country = player.Record.Force;
        return new AddWorldWarApplicationAck { Result = plan.Force1 == country && council.IsPossible(plan, country) && council.applications.TryAdd(country, plan) ? 0 : Declined };
    }

    [Answers(MessageId.ReqRemoveWorldWarApplication)]
    private static RemoveWorldWarApplicationAck Withdraw(Player player, ReqRemoveWorldWarApplication request) =>
        new() { Result = request.Force == player.Record.Force && player.Realm.Get<WarCouncil>().applications.Remove(request.Force) ? 0 : Declined };

    [Hears]
    private static void Convene(Realm realm, Opened news) => realm.Get<WarCouncil>();

    [Hears]
    private static void Rest(Realm realm, WarClosed news)
    {
        var rests = realm.Get<WarCouncil>().restsUntil;
        rests[news.Attacker] = realm.Now + SecondsOfRest;
        rests[news.Defender] = realm.Now + SecondsOfRest;
    }

    private int CountTargets(uint country) => Plans(country).Where(plan => plan != null && IsPossible(plan, country)).Select(plan => plan!.City2).Distinct().Count();

    private bool IsPossible(ReqAddWorldWarApplication plan, uint country) =>
        Realm.Land.City(plan.City1)?.Force == country && Realm.Get<Wars>().Obstacle(plan.City1, plan.City2, plan.Type) == ErrorCode.NoError;

    /// <summary>
    /// Suggests wars for the country to declare, the best first. The suggestions aren't checked against the rules. The caller must check them with
    /// <see cref="IsPossible"/>.
    /// </summary>
    private IEnumerable<ReqAddWorldWarApplication?> Plans(uint country)
    {
        var land = Realm.Land;
        var types = Realm.Tables.Get<WorldWarWorldWarTable>().filter(row => row.WarType == Wars.BetweenCities);
        var plans = land.Cities.Where(city => city.Force == country).SelectMany(city => land.Row(city.CityId)!.NeighbourCitys.Select(next =>
            new ReqAddWorldWarApplication { City1 = city.CityId, City2 = (uint)next, Type = (uint)types[next % types.Count].ID })).ToArray();
        Realm.Chance.Shuffle(plans);

        // Don't suggest attacks on countries with new players. This protection must end even if these players never enter a siege. Otherwise their
        // country conquers all others, and no more wars are possible.
        var fairPlans = plans.Where(plan => !Recruits(land.City(plan.City2)?.Force ?? 0).Any(recruit => Realm.Now - recruit.Record.RegTime < SecondsOfProtection));

        // Put cities near the country's new players first, so that these players don't have to march far to their first war.
        return fairPlans.OrderBy(plan => MarchOfRecruits(country, plan.City2))
            .ThenByDescending(plan => Realm.Get<WarVotes>().Of(country, plan.City2))
            .ThenBy(plan => Realm.Get<Wars>().IsAtWar(land.City(plan.City2)?.Force ?? 0));
    }

    /// <summary>Returns the online players of a country who have never entered a siege.</summary>
    private IEnumerable<Player> Recruits(uint country) =>
        Realm.Rulers.Present.Where(ruler => ruler.Record.Force == country && ruler.Get<Deeds>().Ever(GoalType.ENTER_WORLD_WAR) == 0);

    private bool AreAllOnlinePlayersInTutorial(uint country)
    {
        // Include online players without a country, because they may still join this country.
        var players = Realm.Rulers.Present.Where(ruler => ruler.Record.Force == country || ruler.Record.Force == 0).ToArray();
        return players.Length > 0 && players.All(GuideRows.Leads);
    }

    private int MarchOfRecruits(uint country, uint target) =>
        Recruits(country).Select(recruit => CityHall.Distance(recruit, target)).DefaultIfEmpty().Max();
}
