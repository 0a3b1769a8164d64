/*
 * Starts a server for each test, changes the ruler's state directly with Arrange, sends orders
 * through a client or through Marches, lets time pass and reads the result with Look or a request.
 * The helper To addresses the team at position 4, which most refused orders are about. Tests of a
 * restart dispose the first world before they start the second, which has to find what the first
 * one kept.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>
/// Tests teams of heroes: changes to their heroes and soldiers, orders that the server refuses, and what the teams do at their targets.
/// </summary>
public sealed class TeamTests : FileTest
{
    private const uint OwnCity = 21;
    /// <summary>
    /// Marching to this city's border is refused because of the target, even for a team that has
    /// soldiers.
    /// </summary>
    private const uint FarCity = 13;
    /// <summary>
    /// Belongs to another country at the start. One test conquers it, and another makes a rival its
    /// defender.
    /// </summary>
    private const uint ForeignCity = 18;

    [Fact]
    public void However_heroes_are_moved_no_soldier_comes_from_nowhere_and_a_team_that_is_away_stays_as_it_is()
    {
        using var test = Start();
        using var game = test.Enter(SampleNames.Ruler).Game;
        // Team 4 keeps only part of its soldiers, so that the last step can show a hero being
        // filled up from the reserve.
        Arrange(test, ruler => new Troop(ruler, 4).Keep(0.5));
        var teams = game.Ask<TeamInfoAck>(MessageId.ReqTeamInfo).Infos;
        var all = AllSoldiers();
        // Team 0 is on its way in the sample, team 4 is at home. The refusals below depend on this
        // difference.
        var marching = teams[0].HeroId;
        var home = teams[4].HeroId;
        (MessageId Type, Google.Protobuf.IMessage Request, ErrorCode Error)[] refused =
        [
            (MessageId.ReqSetTeam, new ReqSetTeam { Pos = 0 }, ErrorCode.TeamHasBeenDispatchted),
            (MessageId.ReqRecoverTeamSoldiers, new ReqRecoverTeamSoldiers { TeamPos = 0 }, ErrorCode.TeamHasBeenDispatchted),
            (MessageId.ReqSetTeamSoldierType, new ReqSetTeamSoldierType { Pos = 0, SoldierType = teams[0].SoldierType }, ErrorCode.TeamHasBeenDispatchted),
            (MessageId.ReqSetTeam, new ReqSetTeam { Pos = 4, HeroId = { marching[0] } }, ErrorCode.HeroIsInTeam),
            (MessageId.ReqSetTeam, new ReqSetTeam { Pos = 4, HeroId = { home[0], home[0] } }, ErrorCode.SetTeamError),
            (MessageId.CSBorderTroopOperation, new CSBorderTroopOperation { TeamPos = 4 }, ErrorCode.TeamIsNotInBorder),
            (MessageId.CSBorderTroopBattle, new CSBorderTroopBattle { TeamPos = 4 }, ErrorCode.TeamIsNotInBorder),
            (MessageId.SetTeamRunPath, ToBorder(FarCity), ErrorCode.InvalidDispatchTeamTarget),
            (MessageId.ReqForceResourceTroops, new ReqForceResourceTroops { Uid = 7 }, ErrorCode.ForceResourceNotExist),
        ];
        // The soldiers are counted again further down, so a refused order that moved some of them
        // would be noticed there.
        Assert.All(refused, ask => Assert.Equal(ask.Error, game.Ask(ask.Type, ask.Request).Error));

        // An id of 0 leaves a place empty. Heroes 0 and 1 swap places and hero 2 leaves; soldiers
        // go with their hero, so the second place now shows what hero 1 had and the third what
        // hero 0 had.
        Assert.Equal([0, teams[4].CurrentSoldiers[1], teams[4].CurrentSoldiers[0]], Set(0, home[1], home[0]).CurrentSoldiers.Take(3));
        Assert.Equal(all, AllSoldiers());
        // Hero 2 comes back without soldiers of his own and is filled to his limit. The unchanged
        // sum proves that these soldiers were taken from the reserve.
        var joined = Set(home[2], home[1], home[0]);
        Assert.Equal((joined.TotalSoldiers[0], all), (joined.CurrentSoldiers[0], AllSoldiers()));

        // Adds the reserve and the soldiers of all teams. Moving soldiers between them must leave
        // this sum as it is.
        long AllSoldiers() => Look(test, ruler => ruler.Record.Soldiers[0] + ruler.Get<MarchingTeams>().All.Sum(team => team.CurrentSoldiers.Sum(one => one)));

        TeamInfo Set(params ulong[] heroes)
        {
            // The order's own answer is not looked at; the team is read back with a second
            // request, as a client would see it afterwards.
            game.Send(MessageId.ReqSetTeam, new ReqSetTeam { Pos = 4, HeroId = { heroes } });
            return game.Ask<TeamInfoAck>(MessageId.ReqTeamInfo).Infos[4];
        }
    }

    [Theory]
    [InlineData(Tables.AwardItemType.EXP_HERO)]
    [InlineData(Tables.AwardItemType.LEADERSHIP_HERO)]
    public void A_hero_who_grows_by_an_award_has_room_for_more_soldiers_at_once(Tables.AwardItemType kind)
    {
        using var test = Start();
        using var game = test.Enter(SampleNames.Ruler).Game;
        var before = game.Ask<TeamInfoAck>(MessageId.ReqTeamInfo).Infos[4];
        // The award goes to the first hero of team 4 only, whose place is the one compared below.
        Arrange(test, ruler => ruler.GiveQuietly(new() { Type = (uint)kind, Num = 50_000, HeroIds = { before.HeroId[0] } }));
        var after = game.Ask<TeamInfoAck>(MessageId.ReqTeamInfo).Infos[4];
        Assert.True(after.TotalSoldiers[0] > before.TotalSoldiers[0]);
        // Growing raises the limit but must not hand out soldiers for free.
        Assert.Equal(before.CurrentSoldiers[0], after.CurrentSoldiers[0]);
    }

    [Fact]
    public void A_team_without_soldiers_goes_to_no_point_and_no_border()
    {
        using var test = Start();
        var (game, start) = test.Enter(SampleNames.Ruler);
        // A variable from a deconstruction can't be declared with using, so a second name for the
        // client takes care of closing it.
        using var closing = game;
        Arrange(test, ruler => new Troop(ruler, 4).Keep(0));
        // The two points come from the data the server sent at the entry, so they exist and the
        // refusal can only be about the team.
        SetTeamRunPath[] orders =
        [
            To(RunTargetType.RunToResource, start.ResourceInfo.Info[0].Uid),
            To(RunTargetType.RunToForceResource, start.ForceResourceInfo.ForceResources[0].Uid),
            ToBorder(OwnCity),
        ];
        Assert.All(orders, order => Assert.Equal(ErrorCode.InvalidDispatchTeamId, game.Ask(MessageId.SetTeamRunPath, order).Error));
    }

    [Fact]
    public void A_formation_takes_no_two_cards_of_one_hero_and_is_still_the_chosen_one_after_a_restart()
    {
        using (var test = Start())
        {
            var (game, start) = test.Enter(SampleNames.Ruler);
            using var closing = game;
            // Finds two cards with different Udid but the same hero Id. The sample must hold such
            // a pair, or First throws.
            var twins = start.Heroes.Heros.GroupBy(hero => hero.Id).First(cards => cards.Count() > 1).Select(hero => hero.Udid).ToArray();
            Assert.Equal(ErrorCode.InvalidFormation, game.Ask(MessageId.SetHeroFormation, Last(twins)).Error);
            // One of the two cards alone is accepted, which shows that the pair was the reason for
            // the refusal.
            game.Send(MessageId.SetHeroFormation, Last(twins[0]));
            // Asks for an answer after the order, before the block ends and closes this world.
            game.Ask(MessageId.ReqHeroFormation);
        }

        using var again = Start();
        var (back, anew) = again.Enter(SampleNames.Ruler);
        back.Dispose();
        // 2 is the position that Last puts into its order.
        Assert.Equal(2u, anew.HeroFormation.CurFormation);

        static SetHeroFormation Last(params ulong[] heroes) => new() { Pos = 2, Formation = new Formation { HeroId = { heroes } } };
    }

    /// <summary>
    /// Loads a haul for the country onto a team and lets it arrive at a city that has just been
    /// lost. The country's share has to reach cities it still owns.
    /// </summary>
    [Fact]
    public void The_country_s_share_of_a_haul_never_feeds_an_enemy_who_has_taken_the_camp_s_city()
    {
        const int Team = 4;
        using var test = Start();
        // Entering once is enough; everything after that works on the world directly.
        test.Enter(SampleNames.Ruler).Game.Dispose();
        var fallen = Look(test, static ruler => ruler.Realm.Land.Cities.First(city => city.Force == ruler.Record.Force && city.CityId != ruler.Record.CampCityId).CityId);
        // The city changes hands before the wood is counted, so its stock is already missing from
        // the country's sum and the two counts can be compared.
        var before = Look(test, ruler =>
        {
            CityWalls.Take(ruler.Realm, fallen, country: 3);
            return Wood(ruler);
        });
        Arrange(test, ruler =>
        {
            ruler.Get<Hauls>().Load(Team, Tables.ResourceType.RESOURCE_WOOD, 1_000, isOfCountry: true);
            ruler.Report(new TeamArrived(Team, RunTargetType.RunToCity, fallen));
        });
        // Of 1,000 wood, 200 go to the country's cities, and the lost city's stock stays the same.
        Assert.Equal((before.Own + 200, before.Fallen), Look(test, Wood));

        (long Own, uint Fallen) Wood(Player ruler) =>
            (ruler.Realm.Land.Cities.Where(city => city.Force == ruler.Record.Force).Sum(static city => city.Wood), ruler.Realm.Land.City(fallen)!.Wood);
    }

    [Fact]
    public void Teams_drain_a_point_and_bring_all_of_it_home_while_the_program_is_closed()
    {
        ResourceInfo point;
        long before;
        using (var test = Start())
        {
            var (game, start) = test.Enter(SampleNames.Ruler);
            // The smallest point is chosen so that five teams can empty it in the time given.
            point = start.ResourceInfo.Info.MinBy(info => info.ResourceNum)!;
            before = Look(test, Stores);
            // Sends the teams through Marches, not by requests, all to the same point.
            Arrange(test, ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>().Send(team, RunTargetType.RunToResource, point.Uid)));
            game.Dispose();
        }

        // No server runs while this time passes. The second world has to work out on its start
        // what the teams did meanwhile.
        time.Pass(TimeSpan.FromHours(3));
        using var again = Start();
        // The gain must be exactly the amount in the point: nothing lost on the way, and nothing
        // counted twice by several teams.
        Assert.Equal(point.ResourceNum, Look(again, Stores) - before);
        Assert.True(Look(again, ruler => ruler.Get<ResourcePoints>().Find(point.Uid) == null && Enumerable.Range(0, 5).All(team => ruler.Get<Marches>().IsHome(team))));

        // Adds up the four stocks, so the test works whichever of them the point holds.
        static long Stores(Player ruler) => ruler.Record.Stamina + ruler.Record.Wood + ruler.Record.Stone + ruler.Record.Iron;
    }

    [Fact]
    public void Attackers_beat_the_guards_of_a_city_and_take_it_by_its_walls()
    {
        using var test = Start();
        using var game = test.Enter(SampleNames.Ruler).Game;
        Arrange(test, ruler =>
        {
            var city = ruler.Realm.Land.City(ForeignCity)!;
            // A low level and few walls let three teams take the city within the hour.
            city.Level = 1;
            city.Durability = 300;
            foreach (var computer in ruler.Realm.Rulers.Computers)
            {
                // The team is called home first and emptied after that, so that team 2 of no
                // computer ruler stands in the way at the border.
                new Troop(computer, 2).SendHome();
                new Troop(computer, 2).Seat([]);
            }

            Array.ForEach([0, 1, 2], team => ruler.Get<Marches>().Send(team, RunTargetType.RunToBorder, ForeignCity));
        });
        test.World.Pass(TimeSpan.FromHours(1));

        Assert.True(Look(test, ruler => ruler.Realm.Land.City(ForeignCity)!.Force == ruler.Record.Force));
        var border = game.Ask<SCBorderTroops>(MessageId.CSBorderTroops, new CSBorderTroops { CityId = ForeignCity });
        // With the city taken, the three attacking teams count as its garrison and no longer as
        // attackers.
        Assert.Equal((3u, 0u), (border.StationNum, border.OffensiveNum));
        // A loss of soldiers shows that there was a fight before the walls fell.
        Assert.Contains(border.StationTroops, troop => troop.CurrentSoldiers[0] < troop.TotalSoldiers[0]);
    }

    [Theory]
    [InlineData(RunTargetType.RunToBorder, MailType.BattleBorderMail)]
    [InlineData(RunTargetType.RunToForceResource, MailType.BattleForceResourceMail)]
    public void Both_sides_of_a_fight_find_a_letter_about_it_even_if_they_were_offline(RunTargetType kind, MailType type)
    {
        const string Rival = "rival";
        using var test = Start();
        // Entering creates the account; the client is closed at once, so the rival is offline
        // during the fight.
        test.Enter(Rival).Game.Dispose();
        test.World.Arrange(Rival, ruler =>
        {
            // Moves the rival into the country that owns the city, so that he and the ruler are
            // enemies there, and gives him a team of one hero.
            ruler.Record.Force = ruler.Realm.Land.City(ForeignCity)!.Force;
            ruler.Record.CampCityId = ForeignCity;
            TeamAnswers.Fill(ruler, 0, [Recruiting.Give(ruler, 1, 20).Udid]);
        });
        // The order matters: the rival has half an hour to arrive and take his place before the
        // ruler comes to the same target.
        March(Rival);
        March(SampleNames.Ruler);
        // Both need a letter of the expected type that is still unread, the attacker as well as
        // the defender.
        Assert.All((string[])[Rival, SampleNames.Ruler], account =>
            Assert.Contains((type, false), test.World.Look(account, static ruler => ruler.Get<MailBox>().Heads.Select(static head => (head.Type, head.IsRead)))));

        void March(string account)
        {
            // Both rulers get the same target, either the border of ForeignCity or the first of
            // the force points, so they have to meet.
            test.World.Arrange(account, ruler =>
                ruler.Get<Marches>().Send(0, kind, kind == RunTargetType.RunToBorder ? ForeignCity : ForcePoint.All(ruler.Realm).First().Uid));
            test.World.Pass(TimeSpan.FromMinutes(30));
        }
    }

    [Fact]
    public void Computer_rulers_gather_fight_for_points_and_guard_borders()
    {
        using var test = Start();
        var (game, start) = test.Enter(SampleNames.Ruler);
        using var closing = game;
        // One request covers all points that the client was told about at its entry.
        var points = new ReqForceResourceDetailInfo { Uid = { start.ForceResourceInfo.ForceResources.Select(point => point.Uid) } };
        var gatherers = 0L;
        var attackers = 0L;
        var garrisons = 0L;
        // Looks once a minute for four hours, since a fight for a point may be over soon. The
        // counters add up sightings, so one team that stays for ten minutes counts ten times; only
        // zero or more matters.
        for (var minute = 0; minute < 240; minute++)
        {
            test.World.Pass(TimeSpan.FromMinutes(1));
            var details = game.Ask<ForceResourceDetailInfosAck>(MessageId.ReqForceResourceDetailInfo, points).Info;
            gatherers += details.Count(point => point.DefencerInfo != null);
            attackers += details.Count(point => point.AttackerInfo != null);
            garrisons += game.Ask<SCBorderTroops>(MessageId.CSBorderTroops, new CSBorderTroops { CityId = OwnCity }).StationNum;
        }

        Assert.True(gatherers > 0 && attackers > 0 && garrisons > 0, $"{gatherers} gatherers, {attackers} attackers, {garrisons} garrisons");
    }

    private static SetTeamRunPath ToBorder(uint city) => To(RunTargetType.RunToBorder, city);

    private static SetTeamRunPath To(RunTargetType kind, ulong target) =>
        new() { Position = 4, Path = new RunPathAck { Path = new PathInfo { RunTarget = kind, TargetID = target } } };

    private static void Arrange(TestWorld test, Action<Player> change) => test.World.Arrange(SampleNames.Ruler, change);

    private static T Look<T>(TestWorld test, Func<Player, T> read) => test.World.Look(SampleNames.Ruler, read);
}
