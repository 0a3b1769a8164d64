using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>
/// A guild: its texts, its members, the rights of each post, and its history. The data is stored under the guild's id. The guild's resources are in
/// <see cref="GuildStores"/>, and the data of each member is in <see cref="Membership"/>.
/// </summary>
internal sealed class GuildRecord : RealmPart
{
    private const int Remembered = 50;

    /// <summary>After this number of days without its leader, the guild gets another one.</summary>
    private const int DaysWithoutLeader = 7;

    /// <summary>
    /// Separates the values of a history entry. If a value itself contains this character, the character is replaced by a similar one.
    /// </summary>
    private const char ValueSign = '$';

    /// <summary>
    /// The rights that the guild's leader has given to each post, with one bit for each <see cref="GuildRight"/>. Some rights are fixed in the design
    /// tables. Their bits are ignored.
    /// </summary>
    private readonly Dictionary<GuildPost, uint> rights = [];
    private readonly List<GuildHistoryInfo> news = [];
    private readonly List<GuildHistoryInfo> gifts = [];

    public ulong Id => ulong.Parse(Key, CultureInfo.InvariantCulture);

    public string Name => Realm.Get<GuildRoll>().NameOf(Id);

    public uint Force { get; set; }

    /// <summary>Id of the home city of the player who created the guild.</summary>
    public uint City { get; set; }

    public uint Level { get; set; } = 1;

    /// <summary>Text for the guild's members.</summary>
    public string Notice { get; set; } = "";

    /// <summary>Text for players who consider joining.</summary>
    public string Motto { get; set; } = "";

    /// <summary>Whether everyone who applies becomes a member at once.</summary>
    public bool IsOpen { get; set; }

    public List<Player> Members { get; } = [];

    public List<Player> Applicants { get; } = [];

    /// <summary>Players that the guild has invited. They can join without being accepted by a member.</summary>
    public HashSet<Player> Invited { get; } = [];

    public GuildStores Stores => Realm.Get<GuildStores>(Id);

    public Player Leader => Holders(GuildPost.Leader).First();

    public bool IsFull => Members.Count >= LevelRow.MemberNumber;

    public GuildLevelDataData LevelRow => Realm.GuildLevel(Level)!;

    public bool May(GuildPost post, GuildRight right) => Realm.Posts().Find(row => row.Position == (int)post) is { } row && May(row, right);

    public IEnumerable<Player> Holders(GuildPost post) => Members.Where(member => member.Peek<Membership>().Post == post);

    /// <summary>
    /// Changes what the holders of each guild post, such as leader or deputy, may do. Rights that the design tables always give or deny can't be
    /// changed.
    /// </summary>
    public void SetRights(GuildPrivilegeList wanted)
    {
        foreach (var post in Realm.Posts())
        {
            if (wanted.PrivilegeList.FirstOrDefault(entry => (int)entry.GuildTitle == post.Position) is { } entry)
                rights[(GuildPost)post.Position] = entry.Privilege;
        }

        Tell(MessageId.SCGuildPrivilegeChangeNtf, new SCGuildPrivilegeChangeNtf { Privilege = Rights() });
    }

    /// <summary>Makes a player a member and notifies them.</summary>
    /// <param name="ruler">A player without a guild.</param>
    /// <param name="host">The member who accepted the player, or the guild's leader if nobody had to accept the player. For the founder of a new
    /// guild, pass the founder here too. The founder then becomes the guild's leader.</param>
    public void Admit(Player ruler, Player host)
    {
        Refusal.Unless(ruler.Record.GuildId == 0, ruler == host ? ErrorCode.AlreadyInGuild : ErrorCode.TargetAlreadyInGuild);
        Refusal.Unless(!IsFull, ErrorCode.GuildMemberMaxSize);
        ruler.Record.GuildId = Id;
        Members.Add(ruler);
        ruler.Get<Membership>().Join(ruler == host ? GuildPost.Leader : GuildPost.Member);
        Note(GuildHistoryType.EnumGuildHistoryTypeAgreeJoin, host.Peek<Membership>().Post, host, ruler);
        ruler.Push(MessageId.SCGuildAddGuildNtf, new SCGuildAddGuildNtf { GuildId = Id, GuildName = Name, MemberInfo = ruler.Get<Membership>().Show() });
        ruler.Did(GoalType.CHECK_HAS_GUILD);
    }

    /// <summary>Removes a member who leaves or is dismissed, and pays out the salary that they haven't collected yet.</summary>
    public void Release(Player ruler, bool isDismissed)
    {
        Tell(MessageId.SCGuildQuitGuildNtf, new SCGuildQuitGuildNtf { UserId = ruler.Id, IsKick = isDismissed });
        Members.Remove(ruler);
        ruler.Record.GuildId = 0;
        ruler.Get<Membership>().Leave();
    }

    public void Appoint(Player ruler, GuildPost post)
    {
        ruler.Get<Membership>().Post = post;
        Tell(MessageId.SCGuildChangeTitleNtf, new SCGuildChangeTitleNtf { UserId = ruler.Id, ChangeTitle = (GuildTitleType)post });
    }

    /// <summary>Makes another member the leader. The old leader becomes an ordinary member.</summary>
    public void PassLead(Player heir)
    {
        Appoint(Leader, GuildPost.Member);
        Appoint(heir, GuildPost.Leader);
    }

    /// <summary>Adds an entry to the guild's history, which all members can read.</summary>
    /// <param name="kind">What happened.</param>
    /// <param name="values">Values for the entry's text: guild posts, players, numbers and strings. Their order depends on <paramref
    /// name="kind"/>.</param>
    public void Note(GuildHistoryType kind, params object[] values)
    {
        var line = new GuildHistoryInfo { Type = (int)kind, Param = string.Join(ValueSign, values.Select(Write)), TimeStamp = Realm.Now };
        var list = kind == GuildHistoryType.EnumGuildHistoryTypeContribute ? gifts : news;
        list.Add(line);
        if (list.Count > Remembered)
            list.RemoveAt(0);
        Tell(MessageId.SCGuildHistoryUpdateNtf, new SCGuildHistoryUpdateNtf { HistoryInfo = line });
    }

    /// <summary>Makes the guild look older by moving its history entries into the past.</summary>
    /// <param name="step">Seconds between two entries.</param>
    public void Backdate(uint step)
    {
        foreach (var (age, line) in news.AsEnumerable().Reverse().Index())
            line.TimeStamp = Realm.Now - (uint)(age + 1) * step;
    }

    public void Tell(MessageId type, IMessage? body)
    {
        foreach (var member in Members)
            member.Push(type, body);
    }

    /// <summary>Returns the guild's data that every player may see, even if they aren't a member.</summary>
    public GuildInfo Show(Player viewer) => new()
    {
        GuildId = Id,
        Force = Force,
        GuildName = Name,
        PresidentName = Leader.Name,
        OnlineNum = (uint)Members.Count(SocialAnswers.IsOnline),
        TotalNum = (uint)Members.Count,
        City = City,
        Level = Level,
        Announce = Notice,
        Declare = Motto,
        IsAutoAccept = IsOpen,
        IsApply = Applicants.Contains(viewer),
    };

    /// <summary>Returns the data that only members may see.</summary>
    public GuildInfo ShowAll(Player member)
    {
        var info = Show(member);
        info.HistoryList = new GuildHistoryInfoList { HistoryList = { news } };
        info.ContributeRecord = new GuildHistoryInfoList { HistoryList = { gifts } };
        info.PrivilegeList = Rights();
        info.SalaryRemainSec = Realm.Left(Realm.Calendar.NextDay(Realm.Now));
        Stores.Show(info);
        return info;
    }

    /// <summary>
    /// Starts a new day for the guild. Its members can then collect their salary. If the leader has been away for too long, the highest member who
    /// still plays becomes the leader.
    /// </summary>
    /// <param name="wasPlayed">Whether any person was in the game on the day that has ended.</param>
    public void Turn(NewDay day, bool wasPlayed)
    {
        var dividend = Stores.Turn(Members.Count);
        foreach (var member in Members)
            member.Get<Membership>().Turn(day, dividend, wasPlayed);

        var leader = Leader;
        if (IsAway(leader) && Members.Where(member => !member.IsInvented && !IsAway(member)).MinBy(Precedence) is { } heir)
        {
            PassLead(heir);
            Note(GuildHistoryType.EnumGuildHistoryTypePassiveChangePresident, GuildPost.Leader, leader, heir);
        }

        static bool IsAway(Player member) => member.Peek<Membership>().DaysAway >= DaysWithoutLeader;
        static (GuildPost Post, long Merit) Precedence(Player member) => (member.Peek<Membership>().Post, -(long)member.Peek<Membership>().TotalMerit);
    }

    /// <summary>
    /// Returns a number that says whether the holders of a guild post have a right, for example to invite new members. 0 means never, 3 means always.
    /// For 1 and 2, the guild's leader can decide. Until the leader does so, 1 means yes and 2 means no.
    /// </summary>
    private static int Switch(GuildPositionDataData post, GuildRight right) => right switch
    {
        GuildRight.Admit => post.CanAgree,
        GuildRight.Invite => post.CanInvite,
        GuildRight.Announce => post.CanSetAnnouncement,
        _ => post.CanKick,
    };

    private static string Write(object value) => value switch
    {
        Player ruler => Write(ruler.Name),
        string text => text.Replace(ValueSign, '＄'),
        _ => Convert.ToInt32(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture),
    };

    private bool May(GuildPositionDataData post, GuildRight right)
    {
        var kind = Switch(post, right);
        if (kind is not (1 or 2) || !rights.TryGetValue((GuildPost)post.Position, out var chosen))
            return kind is 1 or 3;
        return (chosen >> (int)right & 1) != 0;
    }

    private GuildPrivilegeList Rights() => new()
    {
        PrivilegeList = { Realm.Posts().Select(post => new GuildPrivilege { GuildTitle = (GuildTitleType)post.Position, Privilege = Mask(post) }) },
    };

    private uint Mask(GuildPositionDataData post) =>
        Enum.GetValues<GuildRight>().Where(right => May(post, right)).Aggregate(0u, static (mask, right) => mask | 1u << (int)right);
}
