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
/// Simulates a player who has finished the tutorial. The player works on their goals, and otherwise improves their camp and heroes. Most actions only
/// send the requests that the game's pages would send, because other tests cover these pages. Each action advances the servers' clock by the time
/// that a real player would need.
/// </summary>
internal sealed partial class Career
{
    /// <summary>
    /// Factor for estimating how long a real player needs for the tutorial. The time that the test needs is multiplied by this factor. Real players
    /// are slower than the test, because they read the texts.
    /// </summary>
    private const int SlownessOfReaders = 3;

    private const int SecondsOfWaiting = 20;

    /// <summary>Names of the values that <see cref="Goods"/> returns.</summary>
    private static readonly string[] goods = ["experience", "coin", "food", "wood", "stone", "iron", "gold", "merit"];

    private readonly PlayedGame game;
    private readonly string account;
    private readonly Chronicle chronicle;
    private readonly uint begun;
    private readonly Func<bool>[] chores;

    /// <summary>
    /// Server time at which each chore may be tried again, by the chore's name. Chores that aren't in the list may be tried at any time.
    /// </summary>
    private readonly Dictionary<string, uint> rests = [];

    private uint waitingSince;

    /// <param name="age">Initial value of <see cref="Age"/>, the time since the player started the game. So far, the player has only finished the
    /// tutorial. The value is therefore the estimated time that a real player needs for the tutorial.</param>
    private Career(PlayedGame game, string account, TimeSpan age, Chronicle chronicle)
    {
        this.game = game;
        this.account = account;
        this.chronicle = chronicle;
        begun = Now - (uint)age.TotalSeconds;

        // The chores in order of priority. After each completed chore, the player starts again with the first one.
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

    /// <summary>Enters the game, plays the whole tutorial and returns the player.</summary>
    public static Career AfterGuide(PlayedGame game, string account, Chronicle chronicle)
    {
        var start = Time.RealNow;
        game.Enter();
        new FollowTheFinger(game).Until(static () => MenuManager.Instance.isPageShowed("TutorialFarewell"));
        game.Settle();

        // The tutorial's last message stays until the player taps.
        PlayedGame.Tap(0, 0);
        game.UntilMainScreen();

        // The first chapter asks for an adventure, and most of them take longer than the first hour. Make sure that the player knows a short one.
        game.World.Arrange(account, static ruler =>
        {
            const int Innkeeper = 1;
            var riddle = ruler.Realm.Tables.Get<NewAdvEventTable>().find(static row => row.SubType == NewAdvEventSubType.ESSAY_QUESTION)!;
            ruler.Get<LocalServer.Quests.Adventures>().Begin(Innkeeper, riddle);
        });
        return new Career(game, account, SlownessOfReaders * TimeSpan.FromSeconds(Time.RealNow - start), chronicle);
    }

    /// <summary>Plays for the given time.</summary>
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

    /// <summary>Lets time pass while the player doesn't play.</summary>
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

    /// <summary>
    /// Allows new wars if an open goal of the player requires a war. Otherwise prevents them, because wars take much of the test's time.
    /// </summary>
    private void AllowWarsIfWanted() => game.World.Interference.KeepsPeace = !Wants(GoalType.WORLD_WAR);

    private void Tell(string line) => chronicle.Tell(Age, line);

    /// <summary>
    /// Records a successful action and advances the clock by its duration. Always returns true, so that callers can return this as the result of the
    /// action.
    /// </summary>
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

    /// <summary>
    /// Records something that the player needs but can't get now. Always returns false, so that callers can return this as the result of the failed
    /// action.
    /// </summary>
    private bool Lack(string what)
    {
        chronicle.Lack(Age, what, SecondsOfWaiting);
        return false;
    }

    /// <summary>Returns whether a chore is due. If it is, it becomes due again after the given number of seconds.</summary>
    private bool IsTime(string chore, uint seconds)
    {
        var now = Now;
        if (rests.GetValueOrDefault(chore) > now)
            return false;
        rests[chore] = now + seconds;
        return true;
    }

    private ErrorCode Ask(MessageId type, IMessage? request = null) => Send(type, request).Error;

    /// <summary>Sends a request and returns the reply, or null if the servers refuse it.</summary>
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

    /// <summary>Sends a message that has no reply.</summary>
    private static void Report(MessageId type, IMessage request)
    {
        NetHelper.send(type, request);
        PlayedGame.Step(2);
    }

    /// <summary>Returns to the world map, where the main screen shows a card with the player's current goal.</summary>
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

    /// <summary>Rides to a city. Returns whether the player has arrived there.</summary>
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
