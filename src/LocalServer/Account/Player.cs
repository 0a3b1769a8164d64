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

/// <summary>A player. Gives access to the parts that store the player's data, and to the player's client.</summary>
internal sealed class Player(Realm realm, uint id)
{
    public const int TeamCount = 5;
    public const int TeamSize = 5;
    public const int SoldierKinds = 6;

    private readonly string key = id.ToString(CultureInfo.InvariantCulture);

    public Realm Realm { get; } = realm;

    public uint Id { get; } = id;

    /// <summary>The player's main record, as sent to clients: names, level, money, resources and current city.</summary>
    public PlayerData Record => Get<RulerRecord>().Data;

    public Ledger<HeroInfo> Heroes => Get<HeroRoster>().Heroes;

    public Ledger<ItemInfo> Items => Get<ItemStacks>().Stacks;

    public string Name => Get<RulerRecord>().Name;

    /// <summary>The player's connection to the game server; null while they are offline.</summary>
    public GameConnection? Connection
    {
        get;
        set
        {
            field = value;
            Realm.Rulers.NotePresence(this);
        }
    }

    /// <summary>The player's connection to the battle server while they are in a siege, as a fighter or as a spectator; otherwise null.</summary>
    public BattleConnection? BattleLink { get; set; }

    public bool IsPresent => Connection != null;

    public bool IsComputer => Peek<ComputerRuler>().Due != 0;

    /// <summary>Whether this player belongs to a person's account.</summary>
    public bool IsPerson => Peek<RulerRecord>().ServerId != 0;

    /// <summary>Whether nobody ever acts for this player. Such players only fill up guilds.</summary>
    public bool IsInvented => !IsPerson && !Peek<ComputerRuler>().TakesTurns;

    /// <summary>
    /// Returns a part of the player's data for reading and writing. Changes are stored if the request succeeds. They are also sent to the player's
    /// client if the part implements <c>IPushed</c>.
    /// </summary>
    public TPart Get<TPart>() where TPart : RulerPart, new() => (TPart)Realm.Store.Get(typeof(TPart), key);

    /// <summary>
    /// Returns a part of the player's data for reading only. This is cheaper than <see cref="Get{TPart}"/> when the data of many players is read.
    /// </summary>
    public TPart Peek<TPart>() where TPart : RulerPart, new() => (TPart)Realm.Store.Peek(typeof(TPart), key);

    public uint ReadAttribute(uint key) => Get<RulerAttributes>().All.Find(key)?.Value ?? 0;

    public void SetAttribute(uint key, uint value) => Today().Get<RulerAttributes>().Set(key, value);

    public void AddToAttribute(uint key, uint amount) => SetAttribute(key, uint.CreateSaturating((ulong)Today().ReadAttribute(key) + amount));

    /// <summary>
    /// Sends the client a message that it didn't request. The message is sent just before the reply to the current request, and dropped if that
    /// request fails.
    /// </summary>
    public void Push(MessageId type, IMessage? body, PushTurn? turn = null)
    {
        if (Connection != null)
            Realm.Outbox.Add(Connection, type, body, turn);
    }

    /// <summary>Reports an event to all its handlers, which are marked with <see cref="HearsAttribute"/>.</summary>
    public void Report<TNews>(TNews news) => Listeners<Player, TNews>.Tell(this, news);

    /// <summary>
    /// Call this when the player has done something that counts for goals, daily tasks or activities, such as a donation to the guild.
    /// </summary>
    /// <param name="amount">How often the player did it, or how much they collected, spent or defeated.</param>
    public void Did(GoalType kind, uint amount = 1)
    {
        if (amount > 0)
            Today().Report(new Deed(kind, amount));
    }

    /// <summary>
    /// If a new day has begun, resets the player's daily counters and does everything else that is due each day. Call this method before you change a
    /// counter. Otherwise, the counter could still have its value from an earlier day, because the server doesn't reset the counters of offline
    /// players when a day begins.
    /// </summary>
    /// <returns>This player.</returns>
    private Player Today()
    {
        Get<RulerDays>().Advance();
        return this;
    }
}
