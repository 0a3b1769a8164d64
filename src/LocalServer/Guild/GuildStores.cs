using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>A guild's resources, and the points that its members have earned.</summary>
internal sealed class GuildStores : RealmPart
{
    /// <summary>Number of <see cref="Preparation"/> points that a guild pays to declare a war.</summary>
    public const uint Token = 100;

    /// <summary>The members share one tenth of the guild's gold each day.</summary>
    private const uint DividendPart = 10;

    private readonly Dictionary<uint, uint> preparation = [];
    private uint summonsValue;

    public Ledger<GuildStoreInfo> All { get; } = new(store => (ulong)store.Type);

    public uint Activity { get; set; }

    /// <summary>Number of votes that the guild has left. With these votes, guilds choose the city that their country attacks next.</summary>
    public uint Summons { get; private set; }

    /// <summary>
    /// The guild's points for war preparation in each city, by the city's id. Members earn points for the city where their camp is.
    /// </summary>
    public IReadOnlyDictionary<uint, uint> Preparation => preparation;

    private GuildRecord Guild => Realm.Get<GuildRecord>(Key);

    public override void Begin()
    {
        foreach (var kind in Enum.GetValues<EnumGuildContributeType>().Where(kind => kind != EnumGuildContributeType.Invalid))
            All.Add(new GuildStoreInfo { Type = (int)kind });
    }

    /// <summary>Adds resources to a store. If the store is full, the rest is lost.</summary>
    public void Put(EnumGuildContributeType kind, uint amount)
    {
        var store = All.Find((ulong)kind)!;
        var level = Guild.LevelRow;
        var limit = kind switch
        {
            EnumGuildContributeType.Food => (uint)level.FoodStoreLimit,
            EnumGuildContributeType.Coin => (uint)level.CoinStoreLimit,
            _ => uint.MaxValue,
        };
        var taken = Math.Min(amount, limit - Math.Min(store.Val, limit));
        store.Val += taken;
        store.TodayVal += taken;
    }

    public void Pay(EnumGuildContributeType kind, uint amount)
    {
        var store = All.Find((ulong)kind)!;
        Refusal.Unless(store.Val >= amount, ErrorCode.ContributeGuildResNotEnough);
        store.Val -= amount;
    }

    /// <summary>
    /// Gives the guild the activity points that a member has earned. The guild also gets the same number of <see cref="Preparation"/> points, which
    /// it needs to declare wars.
    /// </summary>
    /// <param name="city">Id of the city for which the guild gets the <see cref="Preparation"/> points.</param>
    public void Enliven(uint activity, uint city)
    {
        Activity = Math.Min(Activity + activity, (uint)Guild.LevelRow.ActivityLimit);
        Prepare(city, activity);
        summonsValue += activity;
        Rally();
    }

    public void Prepare(uint city, uint value) => preparation[city] = preparation.GetValueOrDefault(city) + value;

    public void SpendToken(uint city)
    {
        Refusal.Unless(preparation.GetValueOrDefault(city) >= Token, ErrorCode.ResourcesIsNotEnough);
        preparation[city] -= Token;
    }

    public void SpendSummons()
    {
        Refusal.Unless(Summons > 0, ErrorCode.GuildComeCountIsNotEnough);
        Summons--;
        Rally();
    }

    /// <summary>
    /// Begins a new day. Sets the amounts that the stores have received today to 0, and takes the gold for the members out of the gold store.
    /// </summary>
    /// <param name="members">Number of members.</param>
    /// <returns>The amount of gold for each member.</returns>
    public uint Turn(int members)
    {
        foreach (var store in All)
            store.TodayVal = 0;
        var gold = All.Find((ulong)EnumGuildContributeType.Gold)!;
        var each = gold.Val / DividendPart / (uint)Math.Max(members, 1);
        gold.Val -= each * (uint)members;
        return each;
    }

    public void Show(GuildInfo info)
    {
        info.TotalContribution = Activity;
        info.ComeCount = Summons;
        info.ComeAmount = summonsValue;
        info.StoreList = new GuildStoreInfoList { GuildStoreList = { All } };
    }

    /// <summary>
    /// Turns the activity points of the members into votes that the guild can cast for the next city to attack. <see cref="Summons"/> is the number
    /// of votes left.
    /// </summary>
    private void Rally()
    {
        var measure = (uint)Realm.GuildRow().ComeAmountPerCount;
        while (summonsValue >= measure && Summons < Guild.LevelRow.ComeCountMax)
        {
            Summons++;
            summonsValue -= measure;
        }

        summonsValue = Math.Min(summonsValue, measure);
    }
}
