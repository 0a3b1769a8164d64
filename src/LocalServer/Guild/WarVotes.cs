/*
 * Keeps a score per country for each city and lets guilds raise it. Vote checks the voter's post
 * and the city, spends from the guild's summons, and then adds 1 through Of and Set. Targets
 * decides which cities a country can see and vote for. A city has no entry until Set first stores
 * one, and until then Of and Show report no votes.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Shareproto;
using Worldproto;

namespace Hufu.LocalServer.Guild;

/// <summary>Counts the guilds' votes for the city that their country should attack next.</summary>
internal sealed class WarVotes : RealmPart
{
    private readonly Ledger<CityVoteInfo> votes = new(static city => city.City);

    /// <summary>Returns the number of votes that a country's guilds have given to a city.</summary>
    public uint Of(uint force, uint city) => votes.Find(city) is not { } known ? 0 : force switch
    {
        3 => known.Score3,
        5 => known.Score5,
        _ => known.Score6,
    };

    public void Set(uint force, uint city, uint number)
    {
        var known = votes.Find(city) ?? votes.Add(new CityVoteInfo { City = city });
        // Must match the cases in Of. Countries other than 3 and 5 share Score6.
        switch (force)
        {
            case 3:
                known.Score3 = number;
                break;
            case 5:
                known.Score5 = number;
                break;
            default:
                known.Score6 = number;
                break;
        }
    }

    /// <summary>
    /// The list can include capitals of other countries, although Vote refuses them.
    /// </summary>
    [Answers(MessageId.CSGetForceAttackCitys)]
    private static SCGetForceAttackCitys List(Player player) => new() { CityInfo = { Targets(player).Select(player.Realm.Get<WarVotes>().Show) } };

    [Answers(MessageId.CSCityVoteForWorldWar)]
    private static SCCityVoteForWorldWar Vote(Player player, CSCityVoteForWorldWar request)
    {
        var guild = Membership.GuildOf(player);
        Refusal.Unless(player.Get<Membership>().Post <= GuildPost.Deputy, ErrorCode.GuildTitleIsNotEnough);
        Refusal.Unless(Targets(player).Contains(request.City) && !IsCapital(player.Realm, request.City), ErrorCode.VoteCityIsError);
        // Comes after the checks, so that a vote refused by them costs nothing.
        guild.Stores.SpendSummons();
        var votes = player.Realm.Get<WarVotes>();
        votes.Set(guild.Force, request.City, votes.Of(guild.Force, request.City) + 1);
        return new SCCityVoteForWorldWar { ComeCount = guild.Stores.Summons };
    }

    private static bool IsCapital(Realm realm, uint city) => Forces.ToChoose(realm).Any(force => force.Capital == city);

    /// <summary>Returns the cities that border the player's country and belong to other countries.</summary>
    private static IReadOnlySet<uint> Targets(Player player)
    {
        var land = player.Realm.Land;
        var country = player.Record.Force;
        // A city that borders several of the country's cities appears once in the set, and
        // neighbour ids without a city are dropped.
        return land.Cities.Where(city => city.Force == country).SelectMany(city => land.Row(city.CityId)!.NeighbourCitys)
            .Select(next => (uint)next).Where(next => land.City(next) is { } city && city.Force != country).ToHashSet();
    }

    /// <summary>
    /// A copy goes into the reply, so the stored entry can't be changed through it.
    /// </summary>
    private CityVoteInfo Show(uint city) => votes.Find(city)?.Clone() ?? new CityVoteInfo { City = city };
}
