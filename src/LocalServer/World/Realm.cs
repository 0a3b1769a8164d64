using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Storage;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>
/// The game world that all servers share. Gives access to the stored data, the players, the clock and random numbers. All reading and writing must
/// happen within one of its <see cref="Transactions"/>.
/// </summary>
internal sealed class Realm
{
    /// <summary>Address of the battle server for clients.</summary>
    public const string BattleHost = "127.0.0.1";

    private readonly Lazy<Dictionary<string, string>> texts;

    public Realm(LocalWorldOptions options, RealmFile file, Interference interference, ServerLog log)
    {
        var source = TableSources.Open(options.Tables);
        Tables = new TableSet(source);
        texts = new Lazy<Dictionary<string, string>>(() => TableSources.ReadTexts(source, options.Language));
        Clock = new RealmClock(options.Time);
        Calendar = new GameCalendar(options.Time.LocalTimeZone);
        // Change the random seed at each start of an existing realm, because the same random events would otherwise happen again.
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

    /// <summary>Language of the texts that the servers write themselves.</summary>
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

    /// <summary>The realm's current time in Unix seconds.</summary>
    public uint Now => (uint)Clock.Moment;

    /// <summary>Creates the realm if the file is empty, then does everything that was due while the servers weren't running.</summary>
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

    /// <summary>
    /// Returns a piece of the realm's stored data. Creates the piece if it doesn't exist yet. The caller may change the data. The changes are saved
    /// if the current transaction succeeds.
    /// </summary>
    /// <param name="key">Selects one of several objects of the same type, for example the object of one country. Empty if there is only one
    /// object.</param>
    public TPart Get<TPart>(string key = "") where TPart : RealmPart, new() => (TPart)Store.Get(typeof(TPart), key);

    public TPart Get<TPart>(ulong key) where TPart : RealmPart, new() => Get<TPart>(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>Reports an event to all its handlers, which are marked with <see cref="HearsAttribute"/>.</summary>
    public void Report<TNews>(TNews news) => Listeners<Realm, TNews>.Tell(this, news);

    /// <summary>
    /// Runs work in a separate transaction after the current one has succeeded. If the game's rules don't allow the work at that time, nothing
    /// happens.
    /// </summary>
    public void Afterwards(Action work) => Transactions.Afterwards(work);

    public void PushToAll(MessageId type, IMessage? body)
    {
        foreach (var player in Rulers.Present)
            player.Push(type, body);
    }

    /// <summary>Returns the time at which a repeating event is due next. Usually, this is one interval after <see cref="Now"/>.</summary>
    /// <param name="seconds">Length of the interval.</param>
    /// <remarks>Events that were missed while the program was closed are handled one after the other at the next start. While a missed event is
    /// handled, <see cref="Now"/> is the time at which this event was due. The next event can therefore be due in the past, too. The returned time is
    /// never more than 12 intervals ago. Missed events before that are skipped.</remarks>
    public uint Again(uint seconds)
    {
        const int IntervalsToCatchUp = 12;
        return (uint)Math.Max(Now + seconds, Clock.Present - (double)IntervalsToCatchUp * seconds);
    }

    /// <summary>Converts an end time to the seconds that remain. The servers store end times, but messages contain remaining seconds.</summary>
    public uint Left(uint moment) => moment > Now ? moment - Now : 0;

    /// <summary>Returns the seconds since a time; 0 if it is in the future, which can happen after the machine's clock was set back.</summary>
    public uint Since(uint moment) => Now > moment ? Now - moment : 0;

    public ulong NextId() => ++Get<IdSource>().Last;

    /// <summary>Returns a text of the design tables in the realm's language, or the key itself if it is unknown.</summary>
    public string Text(string key) => texts.Value.GetValueOrDefault(key, key);

    public string Say(string english, string chinese) => Language == Language.Chinese ? chinese : english;
}
