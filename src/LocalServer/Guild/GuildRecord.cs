using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>
/// One guild: its texts, its people, what their posts let them do, and what has happened. Kept under its id; <see cref="GuildStores"/>
/// has what it owns, <see cref="Membership"/> what each member is in it.
/// </summary>
internal sealed class GuildRecord : RealmPart
{
    private const int Remembered = 50;

    /// <summary>Parts the values of a news line, so no value may hold it.</summary>
    private const char ValueSign = '$';

    /// <summary>What the guild has chosen for its posts. The design data has the last word.</summary>
    private readonly Dictionary<GuildPost, uint> rights = [];
    private readonly List<GuildHistoryInfo> news = [];
    private readonly List<GuildHistoryInfo> gifts = [];

    public ulong Id => ulong.Parse(Key, CultureInfo.InvariantCulture);

    public string Name => Realm.Get<GuildRoll>().NameOf(Id);

    public uint Force { get; set; }

    /// <summary>Where it was founded.</summary>
    public uint City { get; set; }

    public uint Level { get; set; } = 1;

    /// <summary>For its members.</summary>
    public string Notice { get; set; } = "";

    /// <summary>For those who may want to join.</summary>
    public string Motto { get; set; } = "";

    /// <summary>Whoever asks is a member at once.</summary>
    public bool IsOpen { get; set; }

    public List<Player> Members { get; } = [];

    public List<Player> Applicants { get; } = [];

    /// <summary>Those who only have to say yes.</summary>
    public HashSet<Player> Invited { get; } = [];

    public GuildStores Stores => Realm.Get<GuildStores>(Id);

    public Player Leader => Holders(GuildPost.Leader).First();

    public bool IsFull => Members.Count >= LevelRow.MemberNumber;

    public GuildLevelDataData LevelRow => Realm.GuildLevel(Level)!;

    public bool May(GuildPost post, GuildRight right) => Realm.Posts().Find(row => row.Position == (int)post) is { } row && May(row, right);

    public IEnumerable<Player> Holders(GuildPost post) => Members.Where(member => member.Peek<Membership>().Post == post);

    /// <summary>Changes what posts may do. What the design data gives or denies a post for good stays as it is.</summary>
    public void SetRights(GuildPrivilegeList wanted)
    {
        foreach (var post in Realm.Posts())
        {
            if (wanted.PrivilegeList.FirstOrDefault(entry => (int)entry.GuildTitle == post.Position) is { } entry)
                rights[(GuildPost)post.Position] = entry.Privilege;
        }

        Tell(MessageId.SCGuildPrivilegeChangeNtf, new SCGuildPrivilegeChangeNtf { Privilege = Rights() });
    }

    /// <summary>Makes somebody a member and tells him so.</summary>
    /// <param name="ruler">Somebody without a guild.</param>
    /// <param name="host">Who let him in; himself for the founder.</param>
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

    /// <summary>Somebody leaves, or has to.</summary>
    public void Release(Player ruler, bool isDismissed)
    {
        Tell(MessageId.SCGuildQuitGuildNtf, new SCGuildQuitGuildNtf { UserId = ruler.Id, IsKick = isDismissed });
        Members.Remove(ruler);
        ruler.Record.GuildId = 0;
        ruler.Get<Membership>().Post = GuildPost.None;
    }

    public void Appoint(Player ruler, GuildPost post)
    {
        ruler.Get<Membership>().Post = post;
        Tell(MessageId.SCGuildChangeTitleNtf, new SCGuildChangeTitleNtf { UserId = ruler.Id, ChangeTitle = (GuildTitleType)post });
    }

    /// <summary>Writes down what has happened, for all members to see.</summary>
    /// <param name="kind">What it was.</param>
    /// <param name="values">What its line needs, in order: posts, rulers, numbers and texts.</param>
    public void Note(GuildHistoryType kind, params object[] values)
    {
        var line = new GuildHistoryInfo { Type = (int)kind, Param = string.Join(ValueSign, values.Select(Write)), TimeStamp = Realm.Now };
        var list = kind == GuildHistoryType.EnumGuildHistoryTypeContribute ? gifts : news;
        list.Add(line);
        if (list.Count > Remembered)
            list.RemoveAt(0);
        Tell(MessageId.SCGuildHistoryUpdateNtf, new SCGuildHistoryUpdateNtf { HistoryInfo = line });
    }

    /// <summary>Spreads the news of a guild that has just been made over the days before, so many seconds apart.</summary>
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

    /// <summary>What everybody may know.</summary>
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

    /// <summary>What members know besides.</summary>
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

    /// <summary>Pays salaries and begins the new day's counts.</summary>
    public void Turn(NewDay day)
    {
        var dividend = Stores.Turn(Members.Count);
        foreach (var member in Members)
            member.Get<Membership>().Turn(day, dividend);
    }

    /// <summary>0: never, 1: on until it is switched, 2: off until it is switched, 3: always.</summary>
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
