/*
 * Lets each guild member collect the yield of the cities that the guild holds. Occupy marks a city
 * with the guild's id after a won siege, and List and Collect find the guild's cities by that mark
 * through Held. The times of collection belong to the player, so members of one guild wait
 * independently of each other.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>Stores when a player last collected the yield of each city that their guild holds.</summary>
internal sealed class WarPrizes : RulerPart
{
    private readonly Dictionary<uint, uint> taken = [];

    [Answers(MessageId.CSGetOccupyCityInfo)]
    private static SCGetOccupyCityInfo List(Player player) => new()
    {
        Citys =
        {
            Held(player.Realm, player.Record.GuildId).Select(city => new OccupyCityInfo
            {
                Id = city.CityId,
                Nowstate = city.Nowstate,
                Changetime = city.Changetime,
                Lastgettime = player.Peek<WarPrizes>().taken.GetValueOrDefault(city.CityId),
                Guildid = city.Guild,
            }),
        },
    };

    [Answers(MessageId.CSGetOccupyCityAward)]
    private static CSGetOccupyCityAwardAck Collect(Player player, CSGetOccupyCityAward request)
    {
        var own = player.Get<WarPrizes>();
        var award = new Award();
        var reply = new CSGetOccupyCityAwardAck();
        // A repeated id would otherwise fail the wait check that its first pass has just
        // restarted.
        foreach (var id in request.Cityid.Distinct())
        {
            var city = Held(player.Realm, player.Record.GuildId).FirstOrDefault(city => city.CityId == id) ?? throw new Refusal(ErrorCode.CityIsNotInForce);
            var pause = (uint)player.Realm.Tables.Get<WorldCityLevelDataTable>().find(row => row.Level == city.Level)!.OutputTime;
            // A city without an entry counts as collected at time 0. With a pause of 600 and a
            // last collection at 1000, the next is possible from 1600.
            Refusal.Unless(player.Realm.Now >= own.taken.GetValueOrDefault(id) + pause, ErrorCode.OutputTimeIsNotEnough);
            own.taken[id] = player.Realm.Now;
            var yield = player.Realm.Land.Row(id)!.OccupyAward;
            award.Items.Add(Treasury.Reckon(player, yield).Items);
            reply.Occupyaward.Add((uint)yield);
        }

        player.Give(award);
        return reply;
    }

    /// <summary>Gives a captured city to the guild that declared the war. Runs after the city has been given to the guild's country.</summary>
    [Hears(Order = 1)]
    private static void Occupy(Realm realm, SiegeEnded news)
    {
        var (war, field) = news;
        // A guild at its level's city limit gets nothing: with a limit of 2, a guild that holds 2
        // stops here.
        if (field.Victor != Side.Attacker || realm.Get<GuildRoll>().Find(war.Guildid) is not { } guild || Held(realm, guild.Id).Count() >= guild.LevelRow.CityNumber)
            return;
        if (realm.Land.City(war.City2) is { } city && city.Force == guild.Force)
        {
            city.Guild = guild.Id;
            city.GuildName = guild.Name;
        }
    }

    /// <summary>
    /// Id 0 means no guild, for players and cities alike. Without the test, a player without a
    /// guild would hold all free cities.
    /// </summary>
    private static IEnumerable<CityInfoAck> Held(Realm realm, ulong guild) => realm.Land.Cities.Where(city => guild != 0 && city.Guild == guild);
}
