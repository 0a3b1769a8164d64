using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Storage;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>
/// The one game world that all servers work on: the way to its parts, its rulers, its clock and its chance. Whoever reads or changes
/// any of it does so in one of its <see cref="Transactions"/>.
/// </summary>
internal sealed class Realm
{
    /// <summary>Where clients find the battle server.</summary>
    public const string BattleHost = "127.0.0.1";

    /// <summary>Of what recurs without end, so many rounds are made up for after a long pause.</summary>
    private const int RoundsMadeUp = 12;

    private readonly Lazy<Dictionary<string, string>> texts;

    public Realm(LocalWorldOptions options, RealmFile file, Interference interference, ServerLog log)
    {
        var source = TableSources.Open(options.Tables);
        Tables = new TableSet(source);
        texts = new Lazy<Dictionary<string, string>>(() => TableSources.ReadTexts(source, options.Language));
        Clock = new RealmClock(options.Time);
        Calendar = new GameCalendar(options.Time.LocalTimeZone);
        // A realm that goes on doesn't draw the same lots after every start.
        Chance = file.IsEmpty ? new Random(options.Seed) : new Random(options.Seed ^ (int)Clock.Wall.ToUnixTimeMilliseconds());
        Language = options.Language;
        Log = log;
        Interference = interference;
        Store = new PartStore(this, file);
        Transactions = new Transactions(this, Store, options.Trouble);
        Land = new Land(this);
        Rulers = new Rulers(this);
        Accounts = new AccountBook(this);
    }

    public TableSet Tables { get; }

    public RealmClock Clock { get; }

    public GameCalendar Calendar { get; }

    public Random Chance { get; }

    /// <summary>The language of the texts that only the servers know.</summary>
    public Language Language { get; }

    public ServerLog Log { get; }

    public Interference Interference { get; }

    public PartStore Store { get; }

    public Transactions Transactions { get; }

    public Turns Turns { get; } = new();

    public Outbox Outbox { get; } = new();

    public Land Land { get; }

    public Rulers Rulers { get; }

    public AccountBook Accounts { get; }

    public uint BattlePort { get; set; }

    public uint StartTime => Get<RealmDays>().Founded;

    /// <summary>Unix seconds of the moment at which things are happening.</summary>
    public uint Now => (uint)Clock.Moment;

    /// <summary>Founds the realm if the file has none, and lets happen what was due while the servers didn't run.</summary>
    /// <returns>Whether the machine's clock has gone back since the servers last ran.</returns>
    public bool Open()
    {
        var isClockBack = Get<RealmTime>().GoOn();
        Transactions.Run(() =>
        {
            var isNew = StartTime == 0;
            if (isNew)
                Get<RealmDays>().Found();
            Report(new Opened(isNew));
        });
        return isClockBack;
    }

    /// <summary>The realm's part of a subject. What is done to it is stored and pushed when the request ends well.</summary>
    public TPart Get<TPart>(string key = "") where TPart : RealmPart, new() => (TPart)Store.Get(typeof(TPart), key);

    public TPart Get<TPart>(ulong key) where TPart : RealmPart, new() => Get<TPart>(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>Tells all subjects that hear this kind of news; see <see cref="HearsAttribute"/>.</summary>
    public void Report<TNews>(TNews news) => Listeners<Realm, TNews>.Tell(this, news);

    /// <summary>Does something in a transaction of its own once this one has ended well. If it is refused, it just doesn't happen.</summary>
    public void Afterwards(Action work) => Transactions.Afterwards(work);

    public void PushToAll(MessageId type, IMessage? body)
    {
        foreach (var player in Rulers.Present)
            player.Push(type, body);
    }

    /// <summary>The next moment of something that recurs without end. After a long pause all but its last rounds are left out.</summary>
    public uint Again(uint seconds) => (uint)Math.Max(Now + seconds, Clock.Present - (double)RoundsMadeUp * seconds);

    /// <summary>Times in the servers' records are moments; on the wire they are the seconds left.</summary>
    public uint Left(uint moment) => moment > Now ? moment - Now : 0;

    /// <summary>Seconds since a moment; none when the machine's clock was set back behind it.</summary>
    public uint Since(uint moment) => Now > moment ? Now - moment : 0;

    public ulong NextId() => ++Get<IdSource>().Last;

    /// <summary>A text of the design tables in this world's language. An unknown key comes back as it is.</summary>
    public string Text(string key) => texts.Value.GetValueOrDefault(key, key);

    public string Say(string english, string chinese) => Language == Language.Chinese ? chinese : english;
}
