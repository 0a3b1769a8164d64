using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Account;

/// <summary>One ruler: the way to the parts that subjects keep for him, and to his client. He has no state of his own.</summary>
internal sealed class Player(Realm realm, uint id)
{
    public const int TeamCount = 5;
    public const int TeamSize = 5;
    public const int SoldierKinds = 6;

    private readonly string key = id.ToString(CultureInfo.InvariantCulture);

    public Realm Realm { get; } = realm;

    public uint Id { get; } = id;

    /// <summary>Names, level, money, stores, place: what the client calls the player's record.</summary>
    public PlayerData Record => Get<RulerRecord>().Data;

    public Ledger<HeroInfo> Heroes => Get<HeroRoster>().Heroes;

    public Ledger<ItemInfo> Items => Get<ItemStacks>().Stacks;

    public string Name => Get<RulerRecord>().Name;

    /// <summary>Where the player listens; null while he is away.</summary>
    public GameConnection? Connection
    {
        get;
        set
        {
            field = value;
            Realm.Rulers.NotePresence(this);
        }
    }

    /// <summary>Where he watches a siege; null while he watches none.</summary>
    public BattleConnection? BattleLink { get; set; }

    public bool IsPresent => Connection != null;

    public bool IsComputer => Peek<ComputerRuler>().Due != 0;

    /// <summary>His part of a subject. What is done to it is stored and pushed when the request ends well.</summary>
    public TPart Get<TPart>() where TPart : RulerPart, new() => (TPart)Realm.Store.Get(typeof(TPart), key);

    /// <summary>His part, only to be read: cheaper for those who look at many rulers.</summary>
    public TPart Peek<TPart>() where TPart : RulerPart, new() => (TPart)Realm.Store.Peek(typeof(TPart), key);

    public uint ReadAttribute(uint key) => Get<RulerAttributes>().All.Find(key)?.Value ?? 0;

    public void SetAttribute(uint key, uint value) => Today().Get<RulerAttributes>().Set(key, value);

    public void AddToAttribute(uint key, uint amount) => SetAttribute(key, uint.CreateSaturating((ulong)Today().ReadAttribute(key) + amount));

    /// <summary>Tells the client something it didn't ask for, if the request ends well: after the changed records, before awards and reply.</summary>
    public void Push(MessageId type, IMessage? body, PushTurn? turn = null)
    {
        if (Connection != null)
            Realm.Outbox.Add(Connection, type, body, turn);
    }

    /// <summary>Tells all subjects that hear this kind of news; see <see cref="HearsAttribute"/>.</summary>
    public void Report<TNews>(TNews news) => Listeners<Player, TNews>.Tell(this, news);

    /// <summary>Reports a <see cref="Deed"/>; <see cref="Deeds"/> has the sums.</summary>
    public void Did(GoalType kind, uint amount = 1)
    {
        if (amount > 0)
            Today().Report(new Deed(kind, amount));
    }

    /// <summary>Turns the day of a ruler who is away, so that what is counted for him now isn't taken for yesterday's.</summary>
    private Player Today()
    {
        Get<RulerDays>().Advance();
        return this;
    }
}
