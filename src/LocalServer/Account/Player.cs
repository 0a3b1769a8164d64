using Google.Protobuf;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Account;

/// <summary>
/// One ruler and all that the game server keeps for him. Answers simply change it: whatever the client has a copy of is
/// pushed afterwards.
/// </summary>
internal sealed class Player
{
    public const int TeamCount = 5;
    public const int TeamSize = 5;
    public const int SoldierKinds = 6;

    private readonly (MessageId Type, Func<IMessage?> Changes)[] watched;
    private readonly TeamInfo[] toldTeams = new TeamInfo[TeamCount];
    private PlayerData toldRecord;

    public Player(Realm realm, uint id, uint serverId = 0)
    {
        Realm = realm;
        ServerId = serverId;
        Record = new PlayerData { Id = id, Level = 1, Rank = 1, Title = 1, RegTime = realm.Now, Soldiers = { new uint[SoldierKinds] } };
        toldRecord = Record.Clone();
        Teams = [.. Enumerable.Range(0, TeamCount).Select(_ => new TeamInfo())];
        Marches = new March?[TeamCount];
        Camp = new CampYard(this);
        Mails = new MailBox(this);
        Resources = new ResourcePoints(this);
        Purchases = new Purchases(this);
        watched =
        [
            (MessageId.ReqHero, () => Heroes.TakeChanges(gone => new HeroInfo { Udid = gone }) is { Count: > 0 } heroes ? new HeroAck { Heros = { heroes.Select(Show) } } : null),
            (MessageId.ReqItem, () => Items.TakeChanges(gone => new ItemInfo { Uid = gone }) is { Count: > 0 } items ? new ItemAck { Items = { items } } : null),
            (MessageId.ReqHeroFriendship, () => Friendship.TakeChanges(gone => new HeroFriendship { HeroClass = (uint)gone }) is { Count: > 0 } classes ? new HeroFriendshipAck { HeroFri = { classes } } : null),
            (MessageId.ReqHeroGeneralSoul, () => Souls.TakeChanges(gone => new HeroGeneralSoul { HeroClass = (uint)gone }) is { Count: > 0 } souls ? new HeroGeneralSoulAck { HeroSoul = { souls } } : null),
            (MessageId.CSUpdateUserAttrsForCli, () => Attributes.TakeChanges(gone => new UserAttr { Key = (uint)gone }) is { Count: > 0 } attributes ? new SCUpdateUserAttrsForCliAck { Attrs = new UserAttrs { Attr = { attributes } } } : null),
            (MessageId.UpdatePlayerAck, TakeRecordChanges),
        ];
    }

    public Realm Realm { get; }

    public uint Id => Record.Id;

    /// <summary>The server of the status list that the role was made on.</summary>
    public uint ServerId { get; }

    /// <summary>Names, level, money, stores, place: what the client calls the player's record.</summary>
    public PlayerData Record { get; private set; }

    /// <summary>Cooling times are moments here, seconds on the wire.</summary>
    public Ledger<HeroInfo> Heroes { get; } = new(hero => hero.Udid);

    public Ledger<ItemInfo> Items { get; } = new(item => item.Uid);

    public Ledger<QuestInfoAck> Quests { get; } = new(quest => quest.Uid);

    /// <summary>City work that was done and paid; the quests themselves make room for new ones.</summary>
    public uint QuestsDone { get; set; }

    public Ledger<HeroFriendship> Friendship { get; } = new(friendship => friendship.HeroClass);

    public Ledger<HeroGeneralSoul> Souls { get; } = new(soul => soul.HeroClass);

    public Ledger<UserAttr> Attributes { get; } = new(attribute => attribute.Key);

    /// <summary>Heroes of each marching team, by place; 0 is an empty place.</summary>
    public TeamInfo[] Teams { get; }

    /// <summary>Where each team marches or stands; null at home.</summary>
    public March?[] Marches { get; }

    public Formation[] Formations { get; } = [.. Enumerable.Range(0, 3).Select(_ => new Formation())];

    public LittleWarTeam[] LittleWarTeams { get; } = [.. Enumerable.Range(0, TeamCount).Select(index => new LittleWarTeam { Idx = (uint)index })];

    /// <summary>The ruler's own ride over the map; null while he has never left a city.</summary>
    public March? Ride { get; set; }

    /// <summary>How many chapters of goals lie behind the ruler.</summary>
    public int Chapter { get; set; }

    public CampYard Camp { get; }

    public MailBox Mails { get; }

    public ResourcePoints Resources { get; }

    public Purchases Purchases { get; }

    /// <summary>Feasts that guests still sit at. Their time is a moment here, seconds on the wire.</summary>
    public List<BanquetHeros> Banquets { get; } = [];

    /// <summary>Torn pages of skill books, by skill.</summary>
    public Dictionary<uint, uint> SkillFragments { get; } = [];

    public Ledger<EquipData> Weapons { get; } = new(weapon => weapon.Id);

    /// <summary>Which endings he has reached, for each chapter of each life story.</summary>
    public Dictionary<StoryChapter, bool[]> Stories { get; } = [];

    public List<NewAdvEventData> Adventures { get; } = [];

    /// <summary>When each pool of heroes gives its next free draw.</summary>
    public Dictionary<uint, uint> FreeDraws { get; } = [];

    /// <summary>Classes of all heroes ever owned.</summary>
    public HashSet<uint> KnownHeroes { get; } = [];

    public HashSet<uint> AtlasHeroes { get; } = [];

    /// <summary>What each shop has laid out for him.</summary>
    public Dictionary<uint, Counter> Counters { get; } = [];

    public HashSet<uint> Friends { get; } = [];

    public HashSet<uint> BlackList { get; } = [];

    public HashSet<uint> FriendRequests { get; } = [];

    /// <summary>Place in the arena; 0 until he has fought there.</summary>
    public uint ArenaRank { get; set; }

    /// <summary>The arena's attackers and defenders: heroes by place, and where each of them stands.</summary>
    public CSUpdateArenaInfo[] ArenaTeams { get; } = [new(), new()];

    /// <summary>Kinds of notices that the player has switched on or off.</summary>
    public Dictionary<uint, bool> PushSwitches { get; } = [];

    public string Name => Record.FirstName + Record.LastName;

    /// <summary>Where the player listens; null while he is away.</summary>
    public GameConnection? Connection { get; set; }

    /// <summary>Takes back what was done to the record since it was copied.</summary>
    public void Restore(PlayerData record) => Record = record;

    /// <summary>Whether the hero has a place in a team or formation, which nobody may take him from unasked.</summary>
    public bool IsBusy(ulong hero) =>
        Teams.Any(team => team.HeroId.Contains(hero)) || Formations.Any(formation => formation.HeroId.Contains(hero))
        || ArenaTeams.Any(team => team.Herouid.Contains(hero)) || LittleWarTeams.Any(team => team.Huid.Contains(hero));

    public uint ReadAttribute(uint key) => Attributes.Find(key)?.Value ?? 0;

    public void SetAttribute(uint key, uint value) => (Attributes.Find(key) ?? Attributes.Add(new UserAttr { Key = key })).Value = value;

    public void Push(MessageId type, IMessage? body) => Connection?.Push(type, body);

    public void Advance()
    {
        Camp.Advance();
        if (Resources.Advance())
            Push(MessageId.ReqResourceInfo, Resources.Show());
        for (var i = 0; i < TeamCount; i++)
        {
            if (Marches[i] is { } march && march.Advance())
                Push(MessageId.ReqTeamArrivedTar, new TeamArrivedTarAck { Position = (uint)i, Path = march.Look() });
        }
        Connection?.PushChanges();
    }

    /// <summary>Sends what changed since the last time; heroes come first, since teams and quests name them.</summary>
    public void PushChanges()
    {
        foreach (var (type, changes) in watched)
        {
            if (changes() is { } body)
                Push(type, body);
        }
        PushTeams();
        PushQuests();
        PushWeapons();
    }

    /// <summary>The client has just been given everything.</summary>
    public void MarkTold()
    {
        toldRecord = Record.Clone();
        Heroes.MarkTold();
        Items.MarkTold();
        Quests.MarkTold();
        Friendship.MarkTold();
        Souls.MarkTold();
        Attributes.MarkTold();
        Weapons.MarkTold();
        for (var i = 0; i < TeamCount; i++)
            toldTeams[i] = Teams[i].Clone();
    }

    public HeroInfo Show(HeroInfo hero)
    {
        if (hero is { CdTime: 0, NewadvcdTime: 0 })
            return hero;
        var shown = hero.Clone();
        shown.CdTime = Realm.Left(hero.CdTime);
        shown.NewadvcdTime = Realm.Left(hero.NewadvcdTime);
        return shown;
    }

    private UpdatePlayerAck? TakeRecordChanges()
    {
        var changes = RecordChanges.Between(toldRecord, Record);
        if (changes != null)
            toldRecord = Record.Clone();
        return changes;
    }

    private void PushTeams()
    {
        const uint Everything = 0b11111;
        for (var i = 0; i < TeamCount; i++)
        {
            if (Teams[i].Equals(toldTeams[i]))
                continue;
            toldTeams[i] = Teams[i].Clone();
            Push(MessageId.UpdateTeam, new UpdateTeam { Pos = (uint)i, Mask = Everything, Data = Teams[i] });
        }
    }

    private void PushWeapons()
    {
        foreach (var weapon in Weapons.TakeChanges(gone => new EquipData { Id = gone }))
        {
            if (Weapons.Find(weapon.Id) != null)
                Push(MessageId.EquipAdd, new EquipAdd { Equip = weapon });
            else
                Push(MessageId.EquipDel, new EquipDel { Equipid = weapon.Id });
        }
    }

    /// <summary>A new list makes the client ask for every quest in it, so it goes out only when quests came or went.</summary>
    private void PushQuests()
    {
        var isListChanged = false;
        var changes = Quests.TakeChanges(gone =>
        {
            isListChanged = true;
            return new QuestInfoAck { Uid = gone };
        });
        foreach (var quest in changes.Where(quest => Quests.Find(quest.Uid) != null))
            Push(MessageId.ReqQuestInfo, quest);
        if (isListChanged)
            Push(MessageId.ReqQuestList, new QuestListAck { QuestList = { Quests.Select(quest => quest.Uid) } });
    }
}
