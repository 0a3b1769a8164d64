using Hufu.LocalServer.Account;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>
/// The one game world that all servers work on: its rulers and cities, its clock and its chance. Whoever reads or changes
/// any of it holds <see cref="Gate"/>.
/// </summary>
internal sealed class Realm
{
    private readonly Lazy<Dictionary<string, string>> texts;
    private ulong lastId = 1_000_000;

    public Realm(LocalWorldOptions options, Interference interference, ServerLog log)
    {
        var source = TableSources.Open(options.Tables);
        Tables = new TableSet(source);
        texts = new Lazy<Dictionary<string, string>>(() => TableSources.ReadTexts(source, options.Language));
        Time = options.Time;
        Chance = new Random(options.Seed);
        Language = options.Language;
        Log = log;
        Interference = interference;
        StartTime = Now;
        Land = new Land(this);
        Accounts = new AccountBook(this);
    }

    public Lock Gate { get; } = new();

    public TableSet Tables { get; }

    public TimeProvider Time { get; }

    public Random Chance { get; }

    /// <summary>The language of the texts that only the servers know.</summary>
    public Language Language { get; }

    public ServerLog Log { get; }

    public Interference Interference { get; }

    public Land Land { get; }

    public AccountBook Accounts { get; }

    /// <summary>Every ruler by id, the absent ones too.</summary>
    public Dictionary<uint, Player> Players { get; } = [];

    /// <summary>What was said in public last.</summary>
    public Queue<NetMsg.ChatAck> ChatLines { get; } = [];

    public uint StartTime { get; }

    /// <summary>Unix seconds.</summary>
    public uint Now => (uint)Time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Lets what takes time come to its end: marches, building work. Trouble with one ruler doesn't stop the others.</summary>
    public void Advance()
    {
        foreach (var player in Players.Values)
        {
            try
            {
                player.Advance();
            }
            catch (Exception fault)
            {
                Log.Fault($"The clock of ruler {player.Id}", fault);
            }
        }
    }

    /// <summary>Times in the servers' records are moments; on the wire they are the seconds left.</summary>
    public uint Left(uint moment) => moment > Now ? moment - Now : 0;

    /// <summary>Seconds since a moment; none when the machine's clock was set back behind it.</summary>
    public uint Since(uint moment) => Now > moment ? Now - moment : 0;

    public ulong NextId() => ++lastId;

    /// <summary>A text of the design tables in this world's language. An unknown key comes back as it is.</summary>
    public string Text(string key) => texts.Value.GetValueOrDefault(key, key);

    public string Say(string english, string chinese) => Language == Language.Chinese ? chinese : english;
}
