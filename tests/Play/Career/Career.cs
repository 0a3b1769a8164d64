using System.Globalization;
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.LocalServer.Account;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Guide;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Play.Tests.Career;

/// <summary>
/// A ruler who plays on by himself once the guide has let go of him: he does what his goals say, and else what grows his camp and his
/// heroes. Ways that others have played tap by tap he goes by the requests that the pages send. Each deed takes the time that it takes a
/// player, and the clock of the servers goes on by that.
/// </summary>
internal sealed partial class Career
{
    /// <summary>Whoever reads what the guide says needs so many times as long as the finger that only follows it.</summary>
    private const int SlownessOfReaders = 3;

    private const int SecondsOfWaiting = 20;

    /// <summary>The names of his <see cref="Goods"/>.</summary>
    private static readonly string[] goods = ["experience", "coin", "food", "wood", "stone", "iron", "gold", "merit"];

    private readonly PlayedGame game;
    private readonly string account;
    private readonly Chronicle chronicle;
    private readonly uint begun;
    private readonly Func<bool>[] chores;

    /// <summary>When he tries something again that was refused, or need not be done all the time.</summary>
    private readonly Dictionary<string, uint> rests = [];

    private uint waitingSince;

    /// <param name="age">How long the guide has led him.</param>
    private Career(PlayedGame game, string account, TimeSpan age, Chronicle chronicle)
    {
        this.game = game;
        this.account = account;
        this.chronicle = chronicle;
        begun = Now - (uint)age.TotalSeconds;

        // The first that can be done now is done, and then he looks again.
        chores =
        [
            ClaimGoals, HearOfSieges, EmptyLetters, TakeDailyAwards, OpenBoxes, ServeGuild, Harvest, Build, Train, RaiseRank, GrowHeroes, Recruit, PursueGoals,
            ServeCity, SendTeams, Venture, FightInArena, RunGauntlet, MeetChallengers,
        ];
    }

    public uint Level => Look(static ruler => ruler.Record.Level);

    public bool HasGuild => Look(static ruler => ruler.Record.GuildId != 0);

    public TimeSpan Age => TimeSpan.FromSeconds(Now - begun);

    private uint Now => Look(static ruler => ruler.Realm.Now);

    private T Look<T>(Func<Player, T> read) => game.World.Look(account, read);

    /// <summary>He enters, and plays the whole guide.</summary>
    public static Career AfterGuide(PlayedGame game, string account, Chronicle chronicle)
    {
        var start = Time.RealNow;
        game.Enter();
        new FollowTheFinger(game).Until(static () => MenuManager.Instance.isPageShowed("TutorialFarewell"));
        game.Settle();

        // The guide's last word waits for a tap.
        PlayedGame.Tap(0, 0);
        game.UntilMainScreen();
        return new Career(game, account, SlownessOfReaders * TimeSpan.FromSeconds(Time.RealNow - start), chronicle);
    }

    /// <summary>He sits at the screen for so long.</summary>
    public void Play(TimeSpan length)
    {
        AllowWarsIfWanted();
        for (var end = Now + length.TotalSeconds; Now < end;)
        {
            if (Array.Exists(chores, static chore => chore()))
                continue;
            if (waitingSince == 0)
                waitingSince = Now;
            game.World.Pass(TimeSpan.FromSeconds(SecondsOfWaiting));
        }

        EndWait();
        game.CloseAll();
        game.World.Interference.KeepsPeace = true;
        Tell($"leaves the screen. {Summary()}");
    }

    /// <summary>He does something else.</summary>
    public void Rest(TimeSpan length) => game.World.Pass(length);

    public string Summary() => Look(static ruler =>
    {
        var record = ruler.Record;
        var goals = ruler.Get<LocalServer.Quests.GoalProgress>();
        return string.Create(CultureInfo.InvariantCulture, $"level {record.Level} ({Goods(ruler)[0]}), chapter {goals.Chapter + 1}, rank {record.Rank}, "
            + $"base {ruler.Get<LocalServer.Camp.CampYard>().Level(CampType.BaseCamp)}, heroes {ruler.Heroes.Count} up to {ruler.Heroes.Max(static hero => hero.Level)}, "
            + $"power {Strength(ruler)}, coin {record.Coin}, food {record.Stamina}, wood {record.Wood}, stone {record.Stone}, iron {record.Iron}, "
            + $"gold {record.Gold + record.Bindgold}, soldiers {record.Soldiers[0]}; open: ")
            + string.Join(", ", OpenGoalsOf(ruler).Select(static goal => $"{goal.Type} {goal.Parameter}"));
    });

    public void TellSums() => chronicle.TellSums(goods);

    private static long[] Goods(Player ruler)
    {
        var record = ruler.Record;
        var levels = ruler.Realm.Tables.Get<PlayerLevelUpTable>().filter(row => row.Level <= record.Level).Sum(static row => (long)row.Exp);
        return [levels + record.Exp, record.Coin, record.Stamina, record.Wood, record.Stone, record.Iron, record.Gold + record.Bindgold, record.ContributionTotal];
    }

    /// <summary>They would only take the test's time as long as his goals don't ask for one.</summary>
    private void AllowWarsIfWanted() => game.World.Interference.KeepsPeace = !Wants(GoalType.WORLD_WAR);

    private void Tell(string line) => chronicle.Tell(Age, line);

    /// <summary>He has done something, and it took so long.</summary>
    private bool Spend(double seconds, string deed)
    {
        EndWait();
        chronicle.Do(Age, deed, Look(Goods));
        game.World.Pass(TimeSpan.FromSeconds(seconds));
        return true;
    }

    private void EndWait()
    {
        if (waitingSince != 0)
            chronicle.Wait(Age, TimeSpan.FromSeconds(Now - waitingSince));
        waitingSince = 0;
    }

    /// <summary>He wants something that he can't have now.</summary>
    private bool Lack(string what)
    {
        chronicle.Lack(Age, what, SecondsOfWaiting);
        return false;
    }

    /// <summary>True once in so many seconds.</summary>
    private bool IsTime(string chore, uint seconds)
    {
        var now = Now;
        if (rests.GetValueOrDefault(chore) > now)
            return false;
        rests[chore] = now + seconds;
        return true;
    }

    private ErrorCode Ask(MessageId type, IMessage? request = null) => Send(type, request).Error;

    /// <summary>The answer, or null when the servers refuse.</summary>
    private TReply? Ask<TReply>(MessageId type, IMessage? request = null)
        where TReply : class, IMessage, new() => Send(type, request) is { Error: ErrorCode.NoError } reply ? reply.GetData<TReply>() ?? new TReply() : null;

    private NetMessage Send(MessageId type, IMessage? request)
    {
        NetMessage? reply = null;
        NetHelper.send(NetRpc.Create(type, request, (NetMessage answer) => reply = answer));
        for (var frames = 0; reply == null; frames++)
        {
            Assert.True(frames < 300, $"{type} has no answer.");
            PlayedGame.Step();
        }

        if (reply.Error != ErrorCode.NoError)
            Tell($"  {type} was refused: {reply.Error}");
        return reply;
    }

    /// <summary>For what is never answered.</summary>
    private static void Report(MessageId type, IMessage request)
    {
        NetHelper.send(type, request);
        PlayedGame.Step(2);
    }

    /// <summary>Back on the map, where the card of his goals is.</summary>
    private void LookAtTheMap()
    {
        game.CloseAll();
        var map = PlayedGame.Find<PlaceButtons>(Const.Menu.PAGE_MAIN).NewWorldBtn;
        if (map.Disabled)
            return;
        Tap(map);
        game.Until(() => map.Disabled && !LevelLoader.IsLoadingLevel);
        game.Settle();
    }

    private void Tap(Component widget)
    {
        PlayedGame.Tap(widget.Node);
        game.Settle();
    }

    /// <summary>Rides to a city, and is there when he arrives.</summary>
    private bool Ride(uint city)
    {
        if (Look(static ruler => ruler.Record.CityId) == city)
            return true;
        var (way, length) = Look(ruler =>
        {
            var here = ruler.Record.CityId > 0 ? (uint)ruler.Record.CityId : ruler.Record.CampCityId;
            var way = ruler.Realm.Land.FindWay(here, city);
            return (way, ruler.Realm.Land.LengthOf([.. way.WayPoint]));
        });
        const double Speed = 60;
        Report(MessageId.SetRunPath, new SetRunPath { Path = way, State = RunState.Runing });
        Spend(length / Speed, $"rides to city {city}");
        Report(MessageId.ArrivedCity, new ArrivedCity { CityId = (int)city });
        return Look(static ruler => ruler.Record.CityId) == city || Lack($"a way to city {city}");
    }
}
