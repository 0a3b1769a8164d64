using System.Diagnostics;
using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Samples;
using Hufu.Server.Tests;
using Hufu.Tables;
using NetMsg;

// Measures how long the servers take to start and to answer a request, with few players and with many. Ends with exit code 1 if one of these times is
// too long or a server reports an error.
const int ManyRulers = 1_000;
const double LongestStart = 500;
const double LongestRequest = 2;
const int Requests = 300;
const int Starts = 3;
const uint Purse = 5010;

// The benchmark starts itself with these arguments to measure how long the servers take to start. In a new process, no code has been loaded or
// compiled yet, as when a player starts the game.
if (args is ["start", var saved])
{
    var before = Processor.Milliseconds;
    using var started = Start(saved);
    Console.WriteLine((Processor.Milliseconds - before).ToString(CultureInfo.InvariantCulture));
    return 0;
}

var folder = Directory.CreateTempSubdirectory("hufu-bench").FullName;
var isFastEnough = Measure(10) & Measure(ManyRulers);
Directory.Delete(folder, recursive: true);
return Bench.End(isFastEnough);

static LocalWorld Start(string file) => LocalWorld.Start(new LocalWorldOptions { Tables = "content/tables", RealmFile = file });

bool Measure(int rulers)
{
    var file = Path.Combine(folder, $"{rulers}.db");
    Fill(file, rulers);
    var start = Enumerable.Range(0, Starts).Min(_ => StartAnew(file));
    Console.WriteLine($"{rulers} rulers, {new FileInfo(file).Length >> 10} KB: the start takes {start:F0} ms of processor time");

    using var world = Start(file);
    world.Give(SampleNames.Ruler, AwardItemType.ITEM, Requests, Purse);
    var (game, ruler) = WayIn.Enter(world.LoginAddress, SampleNames.Ruler);
    using var _ = game;
    var purses = ruler.Items.Items.Single(item => item.Id == Purse).Uid;
    double[] requests =
    [
        Time(game, MessageId.ReqUseItem, _ => new ReqUseItem { ItemId = purses, Num = 1 }),
        Time(game, MessageId.ReqSetSexAndNick, i => new ReqSetSexAndNick { LastName = $"Lord{i}" }),
        Time(game, MessageId.ReqChat, _ => new ReqChat { ChatType = 1, Msg = "To arms" }),
        Time(game, MessageId.ReqOnlineUserTeams, _ => null),
        Time(game, MessageId.ReqTopList, _ => new ReqTopList { Type = TopListType.Level }),
    ];
    var month = Bench.Best(() => world.Pass(TimeSpan.FromDays(30)), tries: 1).Milliseconds;
    Console.WriteLine($"  making up for a month, with every ruler's marches and building work: {month:F0} ms of processor time");
    return Bench.IsInTime(start, LongestStart) && Bench.IsInTime(requests.Max(), LongestRequest) && world.Log.Faults.Count == 0;
}

// Creates a save file with the given number of players. All players own the same things as the sample player, an advanced player for tests.
static void Fill(string file, int rulers)
{
    using var world = Start(file);
    for (var i = 0; i < rulers; i++)
        world.Arrange(realm => realm.Accounts.Open($"ruler {i}").CreateRole(WayIn.Server).Report(new SampleRuler()));
}

static double StartAnew(string file)
{
    using var child = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["start", file]) { RedirectStandardOutput = true })!;
    return double.Parse(child.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
}

// Measures the real time from sending a request to its reply, including the wait for the disk. Returns the median, so that delays by other programs
// don't count.
static double Time(RawClient game, MessageId type, Func<int, IMessage?> body)
{
    var times = new double[Requests];
    for (var i = 0; i < times.Length; i++)
    {
        var sent = Stopwatch.GetTimestamp();
        if (game.Ask(type, body(i)).Error is not ErrorCode.NoError and var error)
            throw new InvalidOperationException($"{type} was refused: {error}");
        times[i] = Stopwatch.GetElapsedTime(sent).TotalMilliseconds;
    }
    var median = times.Order().ElementAt(Requests / 2);
    Console.WriteLine($"  {type}: {median:F2} ms");
    return median;
}
