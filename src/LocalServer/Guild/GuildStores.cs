using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>What a guild owns: stores, the activity that its members' gifts have brought, and what comes of that: summons and war tokens.</summary>
internal sealed class GuildStores : RealmPart
{
    /// <summary>So much of a city's value is one war token.</summary>
    public const uint Token = 100;

    /// <summary>Each day the members share this part of the gold.</summary>
    private const uint DividendPart = 10;

    private readonly Dictionary<uint, uint> preparation = [];
    private uint summonsValue;

    public Ledger<GuildStoreInfo> All { get; } = new(store => (ulong)store.Type);

    public uint Activity { get; set; }

    /// <summary>Each is one vote for the city that the country is to attack.</summary>
    public uint Summons { get; private set; }

    /// <summary>The values of the cities from which members have prepared for war.</summary>
    public IReadOnlyDictionary<uint, uint> Preparation => preparation;

    private GuildRecord Guild => Realm.Get<GuildRecord>(Key);

    public override void Begin()
    {
        foreach (var kind in Enum.GetValues<EnumGuildContributeType>().Where(kind => kind != EnumGuildContributeType.Invalid))
            All.Add(new GuildStoreInfo { Type = (int)kind });
    }

    /// <summary>What is more than the store holds is lost.</summary>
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

    /// <summary>Counts what a member has done for the guild, and for war from the city of his camp.</summary>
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

    /// <returns>The gold that each member gets today.</returns>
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

    /// <summary>Turns full measures of activity into summons. With all that the level allows, the last measure waits.</summary>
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
