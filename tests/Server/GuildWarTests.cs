/*
 * Starts guild wars, votes on targets and collects from held cities by sending requests through
 * `game`, as a client does. What a client can't do, such as emptying a city or deciding a battle,
 * is done on the world itself through `test.World`. Wish searches the current state for a war that
 * can be started, so the tests name no fixed pair of cities. Because a war uses up stores, each
 * test asks for its wish before it declares the war.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Sieges;
using NetMsg;
using Worldproto;

namespace Hufu.Server.Tests;

/// <summary>Tests the costs of a guild's war, who can start it, and its awards.</summary>
public sealed class GuildWarTests : RulerTest
{
    /// <summary>
    /// Id of a city that the tests expect to be refused, both as a target of votes and as a city to
    /// collect from.
    /// </summary>
    private const uint Luoyang = 1;

    [Fact]
    public void Only_leaders_declare_war_and_it_costs_a_token_and_the_city_s_stores()
    {
        using var stranger = test.Enter("stranger").Game;
        // The stranger sends the same wish that the ruler can fulfil later. So his refusal comes
        // from having no guild, not from an unsuitable pair of cities.
        var wish = Wish();
        Assert.Equal(
            [ErrorCode.NotInGuild, ErrorCode.NotInGuild, ErrorCode.NotInGuild],
            [
                stranger.Ask(MessageId.ReqAddWorldWarPrepare, wish).Error, stranger.Ask(MessageId.ReqAddWorldWarApplication, new ReqAddWorldWarApplication()).Error,
                stranger.Ask(MessageId.CSCityVoteForWorldWar, new CSCityVoteForWorldWar { City = wish.City2, Vote = 1 }).Error,
            ]);

        // With a single soldier in reserve the war is too expensive. The next change raises the
        // reserve to 50,000, and the same wish then succeeds.
        Arrange((guild, city) => city.Reserver = 1);
        Assert.Equal(ErrorCode.WorldWarResourceNotEnough, game.Ask(MessageId.ReqAddWorldWarPrepare, wish).Error);
        Arrange((guild, city) => city.Reserver = 50_000);
        var before = Stores();
        var war = game.Ask<AddWorldWarPrepareAck>(MessageId.ReqAddWorldWarPrepare, wish).WorldWarId;
        var after = Stores();
        Assert.Equal((before.Token - 1, true, true), (after.Token, after.Soldiers < before.Soldiers, after.Food < before.Food));
        Assert.Equal(before.Guild, game.Pushed<WorldWarAck>(MessageId.ReqWorldWar).Wars.Single(one => one.Id == war).Guildid);
        var news = game.Pushed<SCGuildHistoryUpdateNtf>(MessageId.SCGuildHistoryUpdateNtf).HistoryInfo;
        Assert.Equal((GuildHistoryType.EnumGuildHistoryTypeRaiseWorldWar, $"1$Zhaolin${wish.City2}"), ((GuildHistoryType)news.Type, news.Param));

        (ulong Guild, uint Token, uint Soldiers, uint Food) Stores() => test.World.Look(SampleNames.Ruler, ruler =>
        {
            var guild = Membership.GuildOf(ruler);
            var city = ruler.Realm.Land.City(wish.City1)!;
            // The integer division counts whole tokens and drops a part of one, so the later check
            // can expect exactly one token less.
            return (guild.Id, guild.Stores.Preparation[wish.City1] / GuildStores.Token, city.Reserver, city.Provisions);
        });

        void Arrange(Action<GuildRecord, CityInfoAck> change) =>
            test.World.Arrange(SampleNames.Ruler, ruler => change(Membership.GuildOf(ruler), ruler.Realm.Land.City(wish.City1)!));
    }

    [Fact]
    public void Votes_cost_summons_and_go_to_neighbours_that_can_fall()
    {
        var targets = game.Ask<SCGetForceAttackCitys>(MessageId.CSGetForceAttackCitys, new CSGetForceAttackCitys()).CityInfo;
        Assert.Equal(ErrorCode.VoteCityIsError, Vote(Luoyang).Error);
        // The refused vote above must not have cost a summons: the accepted votes still report 3,
        // 2 and 1 left. The fourth uses up the last one and the fifth is refused. The four
        // accepted votes then show up as a score of 4.
        for (var left = 3u; left > 0; left--)
            Assert.Equal(left, SCCityVoteForWorldWar.Parser.ParseFrom(Vote(targets[0].City).Body).ComeCount);
        Vote(targets[0].City);
        Assert.Equal(ErrorCode.GuildComeCountIsNotEnough, Vote(targets[0].City).Error);
        Assert.Equal(4u, game.Ask<SCGetForceAttackCitys>(MessageId.CSGetForceAttackCitys, new CSGetForceAttackCitys()).CityInfo[0].Score5);
    }

    [Fact]
    public void A_city_that_a_guild_s_war_wins_is_the_guild_s_and_yields_every_few_hours()
    {
        var wish = Wish();
        var war = game.Ask<AddWorldWarPrepareAck>(MessageId.ReqAddWorldWarPrepare, wish).WorldWarId;
        // The siege needs its field before a victor can be set, so the preparation must run out
        // first. The minute after that lets the world act on the victory.
        test.World.Pass(TimeSpan.FromSeconds(Wars.SecondsToPrepare));
        test.World.Arrange(realm => realm.Get<Siege>(war).Field!.Victor = Side.Attacker);
        test.World.Pass(TimeSpan.FromMinutes(1));
        var held = game.Ask<SCGetOccupyCityInfo>(MessageId.CSGetOccupyCityInfo).Citys;
        // The guild now holds two cities, and a last collection time of 0 marks the new one as not
        // yet collected from. So the first award comes at once, the second request is too early,
        // and four hours later it works again.
        Assert.Equal((2, 0u), (held.Count, held.Single(city => city.Id == wish.City2).Lastgettime));

        var take = new CSGetOccupyCityAward { Cityid = { wish.City2 } };
        Assert.Single(game.Ask<CSGetOccupyCityAwardAck>(MessageId.CSGetOccupyCityAward, take).Occupyaward);
        Assert.Equal(ErrorCode.OutputTimeIsNotEnough, game.Ask(MessageId.CSGetOccupyCityAward, take).Error);
        test.World.Pass(TimeSpan.FromHours(4));
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSGetOccupyCityAward, take).Error);
        Assert.Equal(ErrorCode.CityIsNotInForce, game.Ask(MessageId.CSGetOccupyCityAward, new CSGetOccupyCityAward { Cityid = { Luoyang } }).Error);
    }

    private (ErrorCode Error, byte[] Body) Vote(uint city) => game.Ask(MessageId.CSCityVoteForWorldWar, new CSCityVoteForWorldWar { City = city, Vote = 1 });

    /// <summary>Returns the request for a war that the guild can start.</summary>
    private ReqAddWorldWarPrepare Wish() => test.World.Look(SampleNames.Ruler, static ruler =>
    {
        var realm = ruler.Realm;
        // Pairs each city that has at least one token with each of its neighbours and takes the
        // first pair without an obstacle. If there is none, First throws and the test fails here.
        var (from, to) = Membership.GuildOf(ruler).Stores.Preparation.Where(static city => city.Value >= GuildStores.Token)
            .SelectMany(city => realm.Land.Row(city.Key)!.NeighbourCitys.Select(next => (city.Key, (uint)next)))
            .First(way => realm.Get<Wars>().Obstacle(way.Key, way.Item2, Wars.BetweenCities) == ErrorCode.NoError);
        return new ReqAddWorldWarPrepare { City1 = from, City2 = to, Type = Wars.BetweenCities, Time = 86_400 };
    });
}
