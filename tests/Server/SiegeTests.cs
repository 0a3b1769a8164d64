/*
 * Tests sieges on three levels: fields that Muster.For creates and the test steps by hand, wars
 * that the realm starts as time passes, and a player who fights through the battle server. Enter
 * leads the player into a siege and sets war and battle, which Move, Tick and some requests then
 * use. The game client receives news of the realm, the battle client news of the siege. Pass moves
 * the clock for both, but a client sees the resulting pushes only after its next request with a
 * reply. Arrange changes a running field directly, to bring about rare situations quickly.
 */
using Cacheproto;
using Hufu.LocalServer;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.Weapons;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;
using Shareproto;
using Field = Hufu.LocalServer.Sieges.Field;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.Server.Tests;

/// <summary>Tests sieges, the wars in which a country attacks a city. Also tests the battle server.</summary>
public sealed class SiegeTests(ITestOutputHelper output) : RulerTest
{
    /// <summary>
    /// Country of the sample ruler. A war declared with it has this country as Force1, the
    /// attacker.
    /// </summary>
    private const uint Shu = 5;
    private const uint AttackToken = 6010;

    /// <summary>
    /// Set by Enter. Tests that don't call Enter must not use Move or Tick.
    /// </summary>
    private RawClient battle = null!;
    /// <summary>
    /// Id of the siege that Arrange, Move and Tick work on. Enter sets it, and tests that do
    /// without Enter set it themselves.
    /// </summary>
    private ulong war;

    [Fact]
    public void Of_a_hundred_sieges_that_nobody_plays_each_side_wins_its_share()
    {
        var declared = test.World.DeclareWar(Shu);
        var outcomes = new List<(int Scene, Side Victor, int Second)>();
        test.World.Arrange(realm =>
        {
            for (var round = 0; round < 100; round++)
            {
                // Takes the types in turn: rounds 0, 1, 2 and 3 have types 1, 2, 3 and 1.
                declared.Type = (uint)(round % 3 + 1);
                var field = Muster.For(realm, declared);
                // A hero may lead several troops, so there are at most as many heroes as troops.
                // Each side still needs enough different heroes for the duels.
                Assert.All(field.Agents.GroupBy(agent => agent.Side), side => Assert.InRange(side.DistinctBy(agent => agent.Hero).Count(), SiegeDuels.Count, side.Count()));
                // Steps until one side has won or the time for this type of war is up. The news is
                // taken after each step, since no player is there to receive it.
                for (var length = field.Rules.War(declared.Type)!.Time; field.Second < length && field.Victor == Side.Nobody; field.TakeNews())
                    field.Step();
                // This covers the fallen as well, who are left out of the next check.
                Assert.All(field.Agents, agent => Assert.InRange(agent.Soldiers, 1, agent.FullStrength));
                // A living agent must stand on a block that its own side holds.
                Assert.All(field.Agents.Where(agent => agent.IsAlive), agent => Assert.Equal(agent.Side, field.Holder(agent.Block)));
                outcomes.Add((field.Scene, field.Victor, field.Second));
            }
        });
        // Writes scene, victor and average length to the test's output, which helps when a change
        // of the rules shifts the balance.
        foreach (var kind in outcomes.GroupBy(outcome => (outcome.Scene, outcome.Victor)).OrderBy(kind => kind.Key))
            output.WriteLine($"{kind.Key}: {kind.Count()}, after {kind.Average(outcome => outcome.Second):F0} s");
        // Chance plays a part, so the range is wide. A siege without a victor doesn't count for
        // the attackers.
        Assert.InRange(outcomes.Count(outcome => outcome.Victor == Side.Attacker), 25, 75);
    }

    /// <summary>
    /// The heroes who lead an army must serve the country of that army. If a city belongs to no country, heroes without a country must defend the
    /// city.
    /// </summary>
    [Fact]
    public void Each_army_in_a_siege_is_led_by_heroes_of_its_own_country()
    {
        // The tables mark heroes without a country with 4, but a city without a country has 0. The
        // pairs below therefore hold the defender's number and the number expected of its heroes.
        const int Nobody = 4;
        var declared = test.World.DeclareWar(Shu);
        test.World.Arrange(realm =>
        {
            foreach (var (defender, people) in ((uint, int)[])[(3, 3), (0, Nobody)])
            {
                declared.Force2 = defender;
                var field = Muster.For(realm, declared);

                // There are fewer heroes than troops, so one hero may lead several troops. The field's list of fighters must still contain each hero
                // only once.
                Assert.All(field.Fighters.GroupBy(fighter => (fighter.Side, fighter.Name)), entries => Assert.Single(entries));
                foreach (var leader in field.Agents)
                {
                    var force = leader.Side == Side.Attacker ? (int)Shu : people;
                    // An agent only knows its hero's card. The card leads to the class, and the
                    // class to the country.
                    Assert.Equal(force, realm.Tables.Get<HeroHeroClassTable>().findById(realm.Tables.Get<HeroHeroTable>().findById((int)leader.Hero)!.Class)!.Force);
                }
            }
        });
    }

    [Fact]
    public void Every_country_has_a_war_within_minutes_and_each_ends_in_the_log()
    {
        test.World.Interference.KeepsPeace = false;
        Pass(5 * 60);
        var wars = Listed();
        Assert.All((uint[])[3, 5, 6], country => Assert.Contains(wars, one => one.Force1 == country || one.Force2 == country));
        // Notices go to the player only for wars in which his own country takes part, although the
        // list contains the others too.
        Assert.All(game.Pushes.Where(push => push.Type == MessageId.WorldWarPrepare).Select(push => WorldWarPrepare.Parser.ParseFrom(push.Body)),
            notice => Assert.Contains(Shu, (uint[])[notice.Force1, notice.Force2]));
        // The war is listed but still in preparation, so it has no scene to ask about.
        Assert.Equal(ErrorCode.WorldWarSceneNotStart, game.Ask(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = wars[0].Id }).Error);

        // From here on no new wars begin, so the wars listed above are the ones that must appear
        // in the log, each once.
        test.World.Interference.KeepsPeace = true;
        Pass(2 * 3600);
        var log = game.Ask<SCGetWorldWarLog>(MessageId.CSGetWorldWarLog).Warinfos;
        Assert.Equal(wars.Select(one => one.Id).Order(), log.Select(entry => entry.Uid).Order());
        Assert.Empty(game.Pushed<WorldWarAck>(MessageId.ReqWorldWar).Wars);
    }

    /// <summary>
    /// While a new player follows the tutorial, their country must not be in a war. Its first war afterwards must be near the player's home, so that
    /// the march is short.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 3)]
    [InlineData(Shu, 5, 5)]
    [InlineData(6, 9, 3)]
    public void A_newcomers_country_waits_for_him_and_then_fights_near_his_home(uint country, uint capital, int minutesOfMarch)
    {
        test.World.Interference.KeepsPeace = false;
        // The value that stands for a finished tutorial. It is read before the test sets it to 0,
        // and put back later.
        var end = Look(static ruler => ruler.Record.NewGuide);
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            ruler.Record.NewGuide = 0;
            ruler.Record.Force = country;
            ruler.Record.CampCityId = capital;
        });
        Pass(10 * 60);
        // Other countries must be at war by now. Otherwise the next check would pass merely
        // because there are no wars.
        Assert.NotEmpty(Listed());
        Assert.DoesNotContain(Listed(), Concerns);

        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Record.NewGuide = end);
        Pass(2 * 60);
        // Single also fails if the country gets two wars at once.
        var first = Listed().Single(Concerns);
        Assert.InRange(first.StartLeftTime, 1u, 4 * 60u);
        // Distance divided by speed gives seconds. With a limit of 3 minutes, the march may take 1
        // to 180 seconds.
        Assert.InRange(Look(ruler => CityHall.Distance(ruler, first.City2)) / March.Speed, 1, 60 * minutesOfMarch);

        bool Concerns(Shareproto.WorldWarInfo war) => war.Force1 == country || war.Force2 == country;
    }

    [Fact]
    public void A_country_is_attacked_after_three_days_even_if_its_player_never_enters_a_siege()
    {
        test.World.Interference.KeepsPeace = false;
        Assert.DoesNotContain(Shu, CountriesAttackedInTwoHours());
        // Makes the account three days older without moving the clock, so nothing else in the
        // realm ages with it.
        test.World.Arrange(SampleNames.Ruler, static ruler => ruler.Record.RegTime -= 3 * GameCalendar.Day);
        Assert.Contains(Shu, CountriesAttackedInTwoHours());

        // The work is done at once, but the result is a query on the list of pushes. It must be
        // read before the next call clears that list, as the assertions do.
        IEnumerable<uint> CountriesAttackedInTwoHours()
        {
            game.Pushes.Clear();
            Pass(2 * 3600);
            // Any request with a reply would do. While waiting for it, the client collects the
            // notices of the past two hours.
            game.Ask(MessageId.CSHeartbeatReq);
            return game.Pushes.Where(push => push.Type == MessageId.WorldWarPrepare).Select(push => WorldWarPrepare.Parser.ParseFrom(push.Body).Force2);
        }
    }

    [Fact]
    public void Stores_are_filled_only_where_the_commands_of_developers_are_taken()
    {
        var city = test.World.Look(SampleNames.Ruler, player => player.Realm.Land.Cities.First().CityId);
        var before = Stores();
        var wish = new ReqAddCityResource { Id = city, Provisions = 700, Soldiers = 30 };
        // The sample world doesn't take such commands at first, so the request gets an error and
        // the stores stay as they are.
        Assert.Equal(ErrorCode.InvalidOperation, game.Ask(MessageId.ReqAddCityResource, wish).Error);
        Assert.Equal(before, Stores());

        test.World.Interference.TakesDeveloperCommands = true;
        game.Send(MessageId.ReqAddCityResource, wish);

        // The server doesn't reply to the request that fills the stores. So send another request and wait for its reply. The server handles requests
        // in order, so the stores are filled when this reply arrives.
        game.Ask(MessageId.ReqWorldWar);
        Assert.Equal((before.Provisions + 700, before.Soldiers + 30), Stores());

        (uint Provisions, uint Soldiers) Stores() =>
            test.World.Look(SampleNames.Ruler, player => (player.Realm.Land.City(city)!.Provisions, player.Realm.Land.City(city)!.Reserver));
    }

    [Fact]
    public void A_declaration_of_war_on_a_wrong_city_is_refused()
    {
        var first = test.World.DeclareWar(Shu);
        // Names the same cities as the war that is already declared. The two requests after it
        // each change one value of this copy, so each refusal has one cause.
        var wish = new ReqAddWorldWarPrepare { City1 = first.City1, City2 = first.City2, Type = 1, Time = 86_400 };
        Assert.Equal(ErrorCode.ThisCityIsReadyWar, game.Ask(MessageId.ReqAddWorldWarPrepare, wish).Error);
        Assert.Equal(ErrorCode.NoThisCity, game.Ask(MessageId.ReqAddWorldWarPrepare, new ReqAddWorldWarPrepare(wish) { City1 = first.City2 }).Error);
        Assert.Equal(ErrorCode.WarTypeWrong, game.Ask(MessageId.ReqAddWorldWarPrepare, new ReqAddWorldWarPrepare(wish) { Type = 1001 }).Error);

        // Ends the first war so that the city is free again: its field exists once the preparation
        // is over, then a victor is set, and the next minute closes the siege.
        war = first.Id;
        Pass(Wars.SecondsToPrepare);
        Arrange(field => field.Victor = Side.Defender);
        Pass(60);
        // The guild needs a token in the city from which the attack starts.
        test.World.Arrange(SampleNames.Ruler, player => Membership.GuildOf(player).Stores.Prepare(first.City1, GuildStores.Token));
        var id = game.Ask<AddWorldWarPrepareAck>(MessageId.ReqAddWorldWarPrepare, wish).WorldWarId;
        // The wish carries a Time of 86,400, but the war must begin after the usual preparation.
        // No time has passed, so the number is exact.
        Assert.Equal(Wars.SecondsToPrepare, game.Pushed<WorldWarAck>(MessageId.ReqWorldWar).Wars.Single(one => one.Id == id).StartLeftTime);
    }

    [Fact]
    public void A_team_marches_fights_falls_returns_and_takes_the_city()
    {
        var (status, city) = Enter();
        var own = Assert.Single(status.Agents);
        Assert.Equal((400, Look(ruler => new Troop(ruler, 0).Soldiers)), (status.Blocks.Count, own.CurrentHealth));
        var spawn = own.CurrentBlockId;
        var ahead = own.CurrentBlockId + 1;
        // The second step leaps over four blocks, which makes the whole route invalid.
        Assert.Equal(ErrorCode.InvalidWorldPathRoute, Move(own, ahead, ahead + 5));
        Assert.Equal(ErrorCode.InvalidAgent, Move(new NetMsg.WorldWarSceneAgent { AgentId = 1 }, ahead));

        // Stops the other troops, so that none of them walks into the scene that follows. Troops
        // that are led keep their duty.
        Arrange(field => field.Agents.ForEach(agent => agent.Duty = agent.Duty == Duty.Led ? Duty.Led : Duty.Stand));
        var foe = 0u;
        // Puts an overwhelming foe two blocks ahead of the team. With this NextBlow it doesn't
        // strike on its own, so the fight begins when the team walks into it.
        Arrange(field => foe = field.Enlist(new Agent
        {
            Side = Side.Defender, Duty = Duty.Stand, Block = (int)ahead + 1, Soldiers = 100 * field.Par, FullStrength = 100 * field.Par, NextBlow = int.MaxValue,
            Lord = field.Agents.First(agent => agent.Side == Side.Defender).Lord,
        }).Id);
        var attack = new ReqWorldWarAttack { WorldWarId = war, AgentId = own.AgentId, BlockId = ahead + 1, TargetAgentId = foe };
        // The team is still on its spawn block, too far away from the foe.
        Assert.Equal(ErrorCode.WorldWarAttackTargetWrongBlock, battle.Ask(MessageId.ReqWorldWarAttack, attack).Error);
        Assert.Equal(ErrorCode.NoError, Move(own, ahead, ahead + 1));
        status = Tick();
        // One update shows the whole course: the team got as far as the block before the foe, was
        // defeated there and is back at its spawn, where it has to wait 120 seconds.
        Assert.Equal((spawn, ahead), (status.Agentblock.Single().Oldblockid, status.Agentblock.Single().Curblockid));
        Assert.Equal((true, 120u, 1u, spawn), (status.Attacks.Single().Defeated, status.Agents[0].BirthTime, status.Agents[0].TotalDead, status.Agents[0].CurrentBlockId));

        battle.Ask(MessageId.CSBattleAgentBirthNow, new CSBattleAgentBirthNow { WorldWarId = war, AgentId = own.AgentId });
        var reborn = Tick();
        // Returning at once costs 50 gold. The tuple is evaluated from left to right, so the last
        // Tick is the update after the return, which must not report it again.
        Assert.Equal((true, status.MyGold - 50, false), (reborn.Agents[0].IsRebirth, reborn.MyGold, Tick().Agents[0].IsRebirth));

        Arrange(field =>
        {
            field.Agents.Find(agent => agent.Id == foe)!.FullStrength = field.Par / 10;
            // Counts from the end of the list: the foe was enlisted last, so this is the agent
            // before it. Once the foe is withdrawn below, the same agent is the last one. An agent
            // enlisted in between would shift both.
            field.Agents[^2].NextBlow = int.MaxValue;
        });
        // Copies the stacks to a list first, because taking items changes the bag.
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Items.Where(stack => stack.Id == AttackToken).ToList().ForEach(stack => Bag.Take(ruler, stack, stack.Num)));
        Move(own, ahead);
        Pass(10);
        Assert.Equal(ErrorCode.NoError, battle.Ask(MessageId.ReqWorldWarAttack, attack).Error);
        // The first attack was accepted without a token. A second one right after it needs a
        // token, and the bag has none left.
        Assert.Equal(ErrorCode.ItemNotEnough, battle.Ask(MessageId.ReqWorldWarAttack, attack).Error);
        var hire = new ReqWorldWarSceneRecoverSoldiers { WorldWarId = war, AgentId = own.AgentId, UseGold = true };
        Assert.Equal(ErrorCode.NoError, battle.Ask(MessageId.ReqWorldWarSceneRecoverSoldiers, hire).Error);
        // Soldiers can't be hired twice in a row, even for gold.
        Assert.Equal(ErrorCode.WorldWarSceneRecoverCD, battle.Ask(MessageId.ReqWorldWarSceneRecoverSoldiers, hire).Error);

        // Read before the victory, so that the gain can be compared with the exploit in the
        // ranking.
        var exploit = Look(ruler => ruler.Record.Exploit);
        Arrange(field =>
        {
            field.Withdraw(field.Agents[^1]);
            // Replaces the foe by a base that falls at the first blow. A NextBlow of 0 lets that
            // blow come within the next second, which decides the siege.
            field.Build((int)ahead + 1, Kind.BASE, Side.Defender).Health = 1;
            field.Agents[^1].NextBlow = 0;
        });
        Pass(1);
        var ranks = game.Ask<WorldWarTopListAck>(MessageId.ReqWorldWarTopList, new ReqWorldWarTopList { Id = war });
        // Ranks start at 1 and the list at 0, hence the subtraction.
        Assert.Equal((WorldWarResult.Force1Win, ranks.TolScore), (game.Pushed<WorldWarEnd>(MessageId.WorldWarEnd).Result, ranks.TolList[(int)ranks.TolRank - 1].Score));
        Assert.Equal((city, Shu), (game.Pushed<SCCityChangeForceNtf>(MessageId.SCCityChangeForceNtf).CityId, Look(ruler => ruler.Realm.Land.City(city)!.Force)));
        Assert.Equal((int)Shu, Look(ruler => ruler.Realm.Tables.Get<HeroHeroClassTable>().findById((int)ruler.Realm.Land.City(city)!.Governor)!.Force));
        // The team isn't left behind in the finished siege but is already marching to a city.
        Assert.Equal(RunTargetType.RunToCity, Look(ruler => ruler.Get<Marches>()[0]!.Route.RunTarget));
        var given = game.Pushed<GiveAward>(MessageId.GiveAward).Award.Items;
        // Ranks from 4 on share one row: rank 7 reads the row for rank 4.
        var promised = Look(ruler => Treasury.Reckon(ruler, ruler.Realm.Tables.Get<WorldWarAwardGroupTable>()
            .find(row => row.GroupID == Shu && row.Rank[0] == Math.Min(ranks.TolRank, 4))!.AwardID)).Items;
        // The award may contain more than the share for the rank, so only its first items are
        // compared.
        Assert.Equal(promised.Select(static item => (item.Type, item.Id, item.Num)), given.Take(promised.Count).Select(static item => (item.Type, item.Id, item.Num)));
        Assert.True(ranks.TolExploit > 0 && Look(ruler => ruler.Record.Exploit) >= exploit + ranks.TolExploit);
        var kills = game.Ask<SCGetWorldWarDetailLog>(MessageId.CSGetWorldWarDetailLog, new CSGetWorldWarDetailLog { Worldwarid = war }).Kill;
        Assert.Equal((true, kills), (kills > 0, Look(ruler => ruler.ReadAttribute(USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE))));
        Assert.Equal(5 * ranks.TolExploit, Look(ruler => ruler.ReadAttribute(USER_ATTR.SVR_DAY_DAILY_SCORE_WORLD_WAR)));
        Assert.Equal(ErrorCode.WorldWarSceneEnd, battle.Ask(MessageId.ReqAllWorldWarStatus, new ReqAllWorldWarStatus { WorldWarId = war }).Error);
        // Nothing can be asked about an ended siege, but leaving it must still work.
        Assert.Equal(ErrorCode.NoError, battle.Ask(MessageId.ReqLeaveWorldWar, new ReqLeaveWorldWar { WorldWarId = war }).Error);
    }

    [Fact]
    public void Taking_weapons_off_and_on_during_a_siege_makes_no_soldiers()
    {
        Enter();
        // Holds the siege, so that no fight changes the number of soldiers and the weapon remains
        // the only cause.
        test.World.Arrange(realm => realm.Get<Siege>(war).IsHeld = true);
        battle.Ask(MessageId.ReqLeaveWorldWar, new ReqLeaveWorldWar { WorldWarId = war });
        // Copies the weapon while it is worn. The copy still names the hero when the weapon is to
        // be put back on him.
        var piece = Look(static ruler => ruler.Get<Armoury>().Weapons.First(worn => new Troop(ruler, 0).Members.Contains(worn.Herouid)).Clone());
        var before = (Reserve: Look(static ruler => ruler.Record.Soldiers[0]), Team: Look(static ruler => new Troop(ruler, 0).Soldiers));
        // Without a hero, the request takes the weapon off.
        game.Ask<EquipWearAck>(MessageId.EquipWearReq, new EquipWearReq { EquipUid = piece.Id });
        Assert.True(Look(static ruler => new Troop(ruler, 0).Soldiers) < before.Team);
        game.Ask<EquipWearAck>(MessageId.EquipWearReq, new EquipWearReq { EquipUid = piece.Id, HeroUid = piece.Herouid });
        Pass(2 * 60);
        // Compares reserve and team separately. If soldiers were returned to the reserve and the
        // team also filled up for free, one of the numbers would be too high.
        Assert.Equal(before, (Look(static ruler => ruler.Record.Soldiers[0]), Look(static ruler => new Troop(ruler, 0).Soldiers)));
    }

    [Fact]
    public void A_siege_that_an_older_version_has_begun_keeps_the_stores_of_its_city()
    {
        const uint Level = 5;
        test.World.Arrange(static realm =>
        {
            using var stream = new MemoryStream();
            // Writes the smaller struct and reads the bytes as a Field, as happens with a stored
            // siege that lacks the newer fields.
            StoredForm.Of(typeof(OlderField)).Write(new BinaryWriter(stream), new OlderField { Realm = realm, Scene = 1, CityLevel = Level });
            stream.Position = 0;
            var field = (Field)StoredForm.Of(typeof(Field)).Read(new BinaryReader(stream), null, realm)!;
            Assert.Equal(field.Rules.Stores(Level).Barn, field.Build(block: 1, Kind.BARN, Side.Defender).FullStock);
            // If both levels had the same stores, the check above would also pass for a field that
            // had forgotten its level.
            Assert.NotEqual(field.Rules.Stores(1).Barn, field.Rules.Stores(Level).Barn);
        });
    }

    [Fact]
    public void A_player_who_enters_a_siege_during_a_shower_is_told_of_it_and_of_its_end()
    {
        Enter();
        // With nobody left to fight, the siege can't end before the shower. FindAll returns a new
        // list, so withdrawing agents doesn't disturb the loop.
        Arrange(field => field.Agents.FindAll(agent => agent.Duty != Duty.Led).ForEach(field.Withdraw));
        // Stops one second before the shower: if it were due at second 600 and the field were at
        // 10, this would pass 589 seconds.
        Pass((uint)(Showers.SecondsBetween - Look(ruler => ruler.Realm.Get<Siege>(war).Field!.Second) - 1));
        Assert.Empty(Whole().EffectIdAdd);
        var begun = Tick();
        Assert.Equal([1u, 2u, 3u, 4u], begun.EffectIdAdd);
        // Goes to the last second of rain, in which a player who enters must still be told of the
        // same blocks. The next Tick must then drop exactly these.
        Pass(Showers.SecondsOfRain - 1);
        Assert.Equal(begun.EffectBlockAdd, Whole().EffectBlockAdd);
        Assert.Equal(begun.EffectBlockAdd, Tick().EffectBlockDrop);

        // Asks for the complete state, as a player gets it on entering, whereas Tick returns the
        // update of one second.
        WorldWarStatusAck Whole() => battle.Ask<WorldWarStatusAck>(MessageId.ReqAllWorldWarStatus, new ReqAllWorldWarStatus { WorldWarId = war });
    }

    [Fact]
    public void The_battle_server_serves_only_those_who_have_shown_their_session()
    {
        war = test.World.DeclareWar(Shu, seconds: 1).Id;
        Pass(1);
        using var stranger = new RawClient(BattleAddress());
        var entry = new ReqEnterWorldWar { WorldWarId = war, Userid = Look(ruler => ruler.Id), Session = "AUTO|guess" };
        Assert.Equal(ErrorCode.ErrorSession, stranger.Ask(MessageId.ReqEnterWorldWar, entry).Error);
        using var login = TestWorld.LogIn(test.World, "somebody else", out var session);
        // This session is genuine but belongs to another login, so it must not open the siege for
        // the ruler's id.
        Assert.Equal(ErrorCode.UserIsNotExist, stranger.Ask(MessageId.ReqEnterWorldWar, new ReqEnterWorldWar(entry) { Session = session }).Error);
        // The failed attempts above must not have left the connection logged in.
        Assert.Equal(ErrorCode.PleaseLoginFirst, stranger.Ask(MessageId.ReqAllWorldWarStatus, new ReqAllWorldWarStatus { WorldWarId = war }).Error);
    }

    /// <summary>Sends the first team to a new war, and enters the siege once it has begun and the team has arrived.</summary>
    private (WorldWarStatusAck Status, uint City) Enter()
    {
        var declared = test.World.DeclareWar(Shu);
        war = declared.Id;
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToWorldWar, war));
        // Waits for the later of the two events, since the siege must have begun and the team must
        // be there.
        Pass(Math.Max(Wars.SecondsToPrepare, Look(ruler => ruler.Realm.Left(ruler.Get<Marches>()[0]!.Arrival))));
        test.World.Arrange(realm => realm.Get<Siege>(war).IsHeld = false);
        // The battle server accepts the player by the session of a login, so a fresh one is made
        // and kept until the entry is done.
        using var login = TestWorld.LogIn(test.World, SampleNames.Ruler, out var session);
        battle = new RawClient(BattleAddress());
        var entry = battle.Ask<EnterWorldWarAck>(MessageId.ReqEnterWorldWar, new ReqEnterWorldWar { WorldWarId = war, Userid = Look(ruler => ruler.Id), Session = session });
        Assert.Equal(NetMsg.WorldWarSceneForceType.Force1, entry.Force);
        Tick();
        return (battle.Ask<WorldWarStatusAck>(MessageId.ReqAllWorldWarStatus, new ReqAllWorldWarStatus { WorldWarId = war }), declared.City2);
    }

    /// <summary>Returns the current wars from the last push. The servers push the list whenever it changes.</summary>
    private Shareproto.WorldWarInfo[] Listed()
    {
        // Makes the client read what has been pushed since its last request. Pushed then takes the
        // latest list and fails if none has ever arrived.
        game.Ask(MessageId.ReqGetPushSet);
        return [.. game.Pushed<WorldWarAck>(MessageId.ReqWorldWar).Wars];
    }

    /// <summary>
    /// Takes the address from the first listed war, so at least one war must be listed at the time.
    /// </summary>
    private string BattleAddress() => Listed().Select(one => $"{one.BattleIp}:{one.BattlePort}").First();

    /// <summary>
    /// The path names the blocks to step on in order, without the block on which the agent stands.
    /// </summary>
    private ErrorCode Move(NetMsg.WorldWarSceneAgent agent, params uint[] path) =>
        battle.Ask(MessageId.ReqWorldWarMove, new ReqWorldWarMove { WorldWarId = war, AgentId = agent.AgentId, Path = { path } }).Error;

    /// <summary>Advances the time by one second. Returns the status update that the server sends then.</summary>
    private WorldWarStatusAck Tick()
    {
        Pass(1);
        // The reply itself isn't needed. Waiting for it lets the client collect the update, which
        // the server has sent before.
        battle.Ask(MessageId.ReqWorldWarCartList, new ReqWorldWarCartList { WorldWarId = war });
        return battle.Pushed<WorldWarStatusAck>(MessageId.WorldWarStatusAck);
    }

    private void Pass(uint seconds) => time.Pass(TimeSpan.FromSeconds(seconds));

    /// <summary>
    /// The field exists only once the siege has begun, so the preparation must have passed before
    /// this is called.
    /// </summary>
    private void Arrange(Action<Field> change) => test.World.Arrange(realm => change(realm.Get<Siege>(war).Field!));

    /// <summary>
    /// Has just the three values that the test stores. Whatever else a Field needs is missing from
    /// the stream and must be filled in when it is read.
    /// </summary>
    private struct OlderField
    {
        public Realm Realm;
        public int Scene;
        public uint CityLevel;
    }
}
