/*
 * Builds one server reply from table rows and times how long PlayerData takes to be initialized
 * and filled with it. The table source has to be set first, because the reply takes its hero and
 * item ids from the tables.
 */
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using PlayerData = Hufu.Game.State.PlayerData;

// Measures how long it takes to fill PlayerData when the player enters the game. Ends with exit code 1 if the limit is exceeded.
const int Heroes = 200;
const int Items = 1000;
const double Longest = 30;

ConfigDataUtil.Source = new FolderTableSource(args.Length > 0 ? args[0] : "content/tables");

var cards = HeroHeroTable.Instance.filter(row => row.Use);
var props = ItemPropTable.Instance;
// Ids repeat when a table has fewer rows than needed, while Udid and Uid stay unique. The five
// teams hold heroes 1 to 5, the Udids of the first five heroes.
var reply = new sc_enter_srv
{
    PlayerData = new NetMsg.PlayerData { Id = 1, Level = 30 },
    Heroes = new HeroAck { Heros = { Enumerable.Range(1, Heroes).Select(i => new HeroInfo { Udid = (ulong)i, Id = (uint)cards[i % cards.Count].ID, Level = 30 }) } },
    Items = new ItemAck { Items = { Enumerable.Range(1, Items).Select(i => new ItemInfo { Uid = (ulong)i, Id = (uint)props.row(i % props.NumRows).ID, Num = 5 }) } },
    TeamInfo = new TeamInfoAck { Infos = { Enumerable.Range(0, 5).Select(i => new Shareproto.TeamInfo { HeroId = { (ulong)i + 1 } }) } },
};

var (time, _) = Bench.Best(
    () =>
    {
        PlayerData.Initialize(force: true);
        PlayerData.Instance.setData(reply);
    },
    tries: 15,
    between: GC.Collect);

Console.WriteLine($"Entry with {PlayerData.Instance.Heroes.Count} heroes and {PlayerData.Instance.Props.Count} items: {time:F1} ms");
return Bench.End(Bench.IsInTime(time, Longest));
