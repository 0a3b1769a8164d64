/*
 * Plays mini wars on a test server whose clock moves only when a test moves it. Muster fills the
 * ruler's Small slots, a fight request on the game connection then creates the war, and Enter
 * opens a second connection to the address in its reply. Fight gives orders and calls Tick in
 * turn, one second each time, until the end of the war is pushed on the game connection.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.Teams;
using Matchingproto;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.Server.Tests;

/// <summary>Tests the scripts of the mini wars, and their awards.</summary>
public sealed class MiniWarTests(ITestOutputHelper output) : RulerTest
{
    [Fact]
    public void Each_level_is_won_by_three_teams_that_press_on_and_opens_the_next()
    {
        Assert.Equal(ErrorCode.SetTeamError, game.Ask(MessageId.CSLittleWarFight, Level(1)).Error);
        Muster(3);
        // Teams are set by now, so the refusal comes from the first level not being won yet. The
        // loop below wins the levels in order.
        Assert.Equal(ErrorCode.InvalidOperation, game.Ask(MessageId.CSLittleWarFight, Level(2)).Error);
        for (var level = 1u; level <= 3; level++)
            Assert.Equal(WorldWarResult.Force1Win, Fight(Level(level)).Result);
        Assert.Equal([1u, 1u, 1u], game.Ask<LittleWarInfoAck>(MessageId.CSLittleWarInfoReq).Points.Select(point => point.Finishnum));
    }

    [Fact]
    public void Stars_open_chests_once_and_victories_are_counted_by_the_day()
    {
        var chest = new LittleWarChapterAward { Cid = 1 };
        var sweep = new LittleWarClear { Cid = 1, Pid = 1 };
        Assert.Equal(ErrorCode.InvalidOperation, game.Ask(MessageId.CSLittleWarChapterAward, chest).Error);
        Assert.Equal(ErrorCode.InvalidOperation, game.Ask(MessageId.CSLittleWarClear, sweep).Error);
        Muster(2);
        Assert.Equal(0b111u, Fight(new LittleWarFight { Cid = 0, Pid = 1 }).StarFlag);
        game.Ask<LittleWarChapterAward>(MessageId.CSLittleWarChapterAward, chest);
        Assert.Equal(ErrorCode.ActivityAwardAlreadyGet, game.Ask(MessageId.CSLittleWarChapterAward, chest).Error);
        // Each sweep counts as a victory. One fight and two sweeps make three, which uses up the
        // day, so the next fight gets NoTimes. A day later Dayfinishnum is 0 again, but Finishnum
        // stays 3.
        game.Ask<LittleWarClear>(MessageId.CSLittleWarClear, sweep);
        game.Ask<LittleWarClear>(MessageId.CSLittleWarClear, sweep);
        Assert.Equal(ErrorCode.NoTimes, game.Ask(MessageId.CSLittleWarFight, Level(1)).Error);
        time.Pass(TimeSpan.FromDays(1));
        var point = game.Ask<LittleWarPoint>(MessageId.CSLittleWarPointReq, Level(1));
        Assert.Equal((3u, 3u, 0u), (point.Starnum, point.Finishnum, point.Dayfinishnum));
    }

    [Fact]
    public void A_war_waits_for_its_ruler_with_its_talk_until_its_time_is_over()
    {
        Muster(1);
        var war = game.Ask<SCCreateMiniWar>(MessageId.CSLittleWarFight, Level(1));
        // Closing the connection without a leave request must not end the war: the next fight
        // request has to report it as existing.
        using (Enter(war, out _))
            Tick();
        Assert.True(game.Ask<SCCreateMiniWar>(MessageId.CSLittleWarFight, Level(1)).IsExisted);
        Assert.Equal(1001u, Assert.Single(game.Ask<WorldWarAck>(MessageId.ReqWorldWar).Wars).Type);
        using (var battle = Enter(war, out var entry))
        {
            Assert.Equal(8801u, entry.Dialogid);
            battle.Ask(MessageId.ReqLeaveWorldWar, new ReqLeaveWorldWar { WorldWarId = war.MiniWarID });
        }
        // A single step of an hour fires each timer only once, so one run past the deadline has to
        // be enough to end the war.
        time.Pass(TimeSpan.FromHours(1));
        Assert.Empty(game.Ask<WorldWarAck>(MessageId.ReqWorldWar).Wars);
        Assert.Equal(WorldWarResult.Force2Win, game.Pushed<WorldWarEnd>(MessageId.WorldWarEnd).Result);
    }

    [Fact]
    public void A_beaten_team_returns_after_the_time_that_its_war_names()
    {
        Muster(1);
        var war = game.Ask<SCCreateMiniWar>(MessageId.CSLittleWarFight, Level(1));
        var wait = 0;
        test.World.Arrange(realm =>
        {
            // The team is beaten directly and its rebirth read in the same call, before the clock
            // moves, so the full wait is measured.
            var field = realm.Get<Siege>(war.MiniWarID).Field!;
            var team = field.Agents[0];
            field.Defeat(team);
            wait = field.SecondsTo(team.Rebirth);
        });
        Assert.Equal(30, wait);
    }

    private static LittleWarFight Level(uint point) => new() { Cid = 1, Pid = point };

    private void Muster(int teams) => test.World.Arrange(SampleNames.Ruler, ruler =>
    {
        // Places count from 0 and serve as both key and Idx: Muster(2) fills 0 and 1 from the
        // first two marching teams.
        foreach (var (place, team) in ruler.Get<MarchingTeams>().All.Take(teams).Index())
            ruler.Get<MarchingTeams>().Small[place] = new LittleWarTeam { Idx = (uint)place, Type = team.SoldierType, Huid = { team.HeroId } };
    });

    private void Tick()
    {
        time.Pass(TimeSpan.FromSeconds(1));
        game.Ask(MessageId.CSLittleWarInfoReq);
    }

    private RawClient Enter(SCCreateMiniWar war, out EnterWorldWarAck entry)
    {
        // The login is closed on return, since its session is needed only for the enter request.
        // The battle connection stays open, and the caller must dispose it.
        using var login = TestWorld.LogIn(test.World, SampleNames.Ruler, out var session);
        var battle = new RawClient($"{war.BattleIP}:{war.BattlePort}");
        var request = new ReqEnterWorldWar { WorldWarId = war.MiniWarID, Userid = test.World.Look(SampleNames.Ruler, ruler => ruler.Id), Session = session };
        entry = battle.Ask<EnterWorldWarAck>(MessageId.ReqEnterWorldWar, request);
        battle.Ask(MessageId.CSLoadMiniWorldWarFin, new CSLoadMiniWorldWarFin { WorldWarId = war.MiniWarID });
        return battle;
    }

    /// <summary>Plays a mini war. The player's troops attack the nearest enemies and, when no enemies are left, the enemy's base.</summary>
    private WorldWarEnd Fight(LittleWarFight level)
    {
        var war = game.Ask<SCCreateMiniWar>(MessageId.CSLittleWarFight, level);
        using var battle = Enter(war, out _);
        // An end left over from an earlier fight would stop the loop before its first second.
        game.Pushes.Clear();
        var seconds = 0;
        // One pass is one second, so a war that never ends is given up after 25 minutes of its
        // time.
        for (; !game.Pushes.Exists(push => push.Type == MessageId.WorldWarEnd) && seconds < 1500; seconds++)
        {
            battle.Ask(MessageId.CSMiniWorldWarKeepRun, new CSMiniWorldWarKeepRun { WorldWarId = war.MiniWarID });
            test.World.Arrange(realm =>
            {
                var field = realm.Get<Siege>(war.MiniWarID).Field!;
                foreach (var agent in field.Agents.Where(agent => agent is { Duty: Duty.Led, IsAlive: true }))
                {
                    // Single demands exactly one defending base, but it is evaluated only if
                    // Nearest returns null.
                    var goal = field.Nearest(agent, field.Agents.Where(other => other.Side == Side.Defender).Select(other => other.Block))
                        ?? field.WorksOf(Side.Defender, Kind.BASE).Single().Block;
                    // The path is planned anew each second and holds one step at most. It stays
                    // empty if StepTowards returns null.
                    agent.Path.Clear();
                    if (field.StepTowards(agent, goal) is { } next)
                        agent.Path.Add(next);
                }
            });
            Tick();
        }
        var end = game.Pushed<WorldWarEnd>(MessageId.WorldWarEnd);
        output.WriteLine($"{war.CopyID}: {end.Result} after {seconds} s, stars {end.StarFlag:b3}");
        return end;
    }
}
