using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Guild;

/// <summary>A player's post in their guild, the merit that they have earned there, and their unpaid salary.</summary>
internal sealed class Membership : RulerPart
{
    /// <summary>Largest number of daily salaries that are kept until the member collects them.</summary>
    private const uint DaysKept = 7;

    private const uint DailyFood = 100;
    private const uint DailyCoin = 500;
    private const uint FoodForMerit = 2;
    private const uint CoinForMerit = 10;

    /// <summary>Number of gifts of each kind that the player has given to the guild today. Valid until <see cref="givenUntil"/>.</summary>
    private readonly Dictionary<EnumGuildContributeType, uint> given = [];
    private uint givenUntil;

    private GuildSalaryInfo salary = new();

    public GuildPost Post { get; set; }

    /// <summary>Merit earned in the guild this week.</summary>
    public uint WeekMerit { get; private set; }

    public uint TotalMerit { get; private set; }

    /// <summary>Number of daily salaries that can be collected.</summary>
    public uint SalaryDays { get; private set; }

    /// <summary>Time at which a computer player last invited this player to a guild.</summary>
    public uint LastInvited { get; set; }

    /// <summary>Names of the members who invited this player to their guilds while the player was offline, by the guild's id.</summary>
    public Dictionary<ulong, string> MissedInvitations { get; } = [];

    /// <summary>Number of days that have begun since this member was last in the game. Only counts days on which somebody played.</summary>
    public int DaysAway { get; private set; }

    private uint MeritToday { get; set; }

    /// <summary>Returns the player's guild. Refuses the request if they have none.</summary>
    public static GuildRecord GuildOf(Player player) => player.Realm.Get<GuildRoll>().Find(player.Record.GuildId) ?? throw new Refusal(ErrorCode.NotInGuild);

    /// <summary>
    /// Returns the player's guild. Refuses the request if they have none, or if their post in the guild doesn't include the given right.
    /// </summary>
    public static GuildRecord GuildOf(Player player, GuildRight right)
    {
        var guild = GuildOf(player);
        Refusal.Unless(guild.May(player.Get<Membership>().Post, right), ErrorCode.GuildPrivInvalid);
        return guild;
    }

    /// <summary>Returns the player's guild. Refuses the request if they don't lead one.</summary>
    public static GuildRecord GuildLedBy(Player player)
    {
        var guild = GuildOf(player);
        Refusal.Unless(player.Get<Membership>().Post == GuildPost.Leader, ErrorCode.GuildTitleIsNotEnough);
        return guild;
    }

    /// <summary>
    /// Starts the player's membership in a new guild. The earned merit is counted from 0 again. The number of gifts given today stays, because the
    /// daily limit applies to all guilds together.
    /// </summary>
    public void Join(GuildPost post)
    {
        Post = post;
        WeekMerit = 0;
        TotalMerit = 0;
        MeritToday = 0;
        DaysAway = 0;
    }

    public void Leave()
    {
        Post = GuildPost.None;
        if (SalaryDays > 0)
            TakeSalary();
    }

    public uint GiftsLeft(EnumGuildContributeType kind)
    {
        var rules = Realm.GuildRow();
        var limit = kind switch
        {
            EnumGuildContributeType.Food => rules.DonateProvisionsTimes,
            EnumGuildContributeType.Coin => rules.DonateNormalMoneyTimes,
            _ => rules.DonateSpecialMoneyTimes,
        };
        return (uint)Math.Max(0, limit - GivenToday(kind));
    }

    public void CountGift(EnumGuildContributeType kind, uint merit)
    {
        if (Realm.Now >= givenUntil)
            given.Clear();
        givenUntil = Realm.Calendar.NextDay(Realm.Now);
        given[kind] = GivenToday(kind) + 1;
        Earn(merit);
    }

    /// <summary>Adds merit. It raises the next salary and can be spent.</summary>
    public void Earn(uint merit)
    {
        WeekMerit += merit;
        TotalMerit += merit;
        MeritToday += merit;
        Player.GiveQuietly(new AwardItem { Type = (uint)AwardItemType.GUILD_MONEY, Num = merit });
    }

    public void Turn(NewDay day, uint dividend, bool wasPlayed)
    {
        if (Player.IsPresent || Player.Peek<ComputerRuler>().TakesTurns)
            DaysAway = 0;
        else if (wasPlayed)
            DaysAway++;
        if (SalaryDays < DaysKept)
        {
            SalaryDays++;
            salary.Food += DailyFood + MeritToday * FoodForMerit;
            salary.Coin += DailyCoin + MeritToday * CoinForMerit;
            salary.Gold += dividend;
        }

        MeritToday = 0;
        if (day.IsNewWeek)
            WeekMerit = 0;
    }

    public GuildSalaryInfo TakeSalary()
    {
        Refusal.Unless(SalaryDays > 0, ErrorCode.NoGuildSalary);
        var taken = salary;
        SalaryDays = 0;
        salary = new GuildSalaryInfo();
        Player.Give(new Award
        {
            Items =
            {
                new[] { (AwardItemType.PROVISIONS, taken.Food), (AwardItemType.COIN, taken.Coin), (AwardItemType.GOLD, taken.Gold) }
                    .Where(pay => pay.Item2 > 0).Select(pay => new AwardItem { Type = (uint)pay.Item1, Num = pay.Item2 }),
            },
        });
        return taken;
    }

    /// <summary>
    /// Returns the data about this member for the client. The list of gifts to the guild only contains the kinds that the player has given today.
    /// </summary>
    public GuildMemberInfo Show() => new()
    {
        Info = SocialAnswers.Introduce(Player),
        GuildTitle = (uint)Post,
        WeekContribution = WeekMerit,
        TotalContribution = TotalMerit,
        DayContribution = MeritToday,
        RemainContribution = Player.Peek<RulerAttributes>().All.Find(USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE)?.Value ?? 0,
        ContributeInfo = new GuildMemberContributeInfoList
        {
            ContributeList = { given.Keys.Where(kind => GivenToday(kind) > 0).Select(kind => new GuildMemberContributeInfo { Type = kind, RemainTimes = GiftsLeft(kind) }) },
        },
        SalaryDayCnt = SalaryDays,
        SalaryInfo = salary.Clone(),
    };

    [Hears]
    private static void Return(Player player, Entered news) => player.Get<Membership>().DaysAway = 0;

    private uint GivenToday(EnumGuildContributeType kind) => Realm.Now < givenUntil ? given.GetValueOrDefault(kind) : 0;
}
