using Cacheproto;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using WorldWarInfo = Shareproto.WorldWarInfo;

namespace Hufu.LocalServer.Sieges;

/// <summary>The latest wars, the newest first, with the best fighters of each.</summary>
internal sealed class WarLog : RealmPart
{
    private const int MostKept = 50;

    private readonly List<WarInfo> wars = [];

    public WarInfo? Find(ulong id) => wars.Find(war => war.Uid == id);

    public void Add(WorldWarInfo war, Field field, WorldWarInfoAck figures)
    {
        var standing = Wars.Towers(field, Side.Attacker).Concat(Wars.Towers(field, Side.Defender))
            .Concat(field.Works.Where(works => works.Kind is Kind.BASE or Kind.BARN or Kind.BARRACK));
        wars.Insert(0, new WarInfo
        {
            Uid = war.Id,
            Type = war.Type,
            Force1 = war.Force1,
            Force2 = war.Force2,
            City1 = war.City1,
            City2 = war.City2,
            Starttime = war.StartLeftTime,
            Endtime = Realm.Now,
            Guildname = war.Guildname,
            DefenseGuildname = war.DefenseGuildname,
            Tolexploit1 = { Ranking(field, Side.Attacker) },
            Tolexploit2 = { Ranking(field, Side.Defender) },
            Scene = new WorldWarScene
            {
                Worldwarid = war.Id,
                Sceneid = (uint)field.Scene,
                Force1 = war.Force1,
                Force2 = war.Force2,
                Isend = true,
                Resulttype = (uint)(field.Victor == Side.Attacker ? WorldWarResult.Force1Win : WorldWarResult.Force2Win),
                Force1Provisions = figures.Force1Provisions,
                Force2Provisions = figures.Force2Provisions,
                Force1Soldiers = figures.Force1Soldiers,
                Force2Soldiers = figures.Force2Soldiers,
                Force1Usernum = figures.Force1UserNumber,
                Force2Usernum = figures.Force2UserNumber,
                Force1Agentnum = figures.Force1AgentNumber,
                Force2Agentnum = figures.Force2AgentNumber,
                Building = { standing.Select(Remains) },
            },
        });
        if (wars.Count > MostKept)
            wars.RemoveAt(MostKept);
    }

    [Answers(MessageId.CSGetWorldWarLog)]
    private static SCGetWorldWarLog List(Player player) => new() { Warinfos = { player.Realm.Get<WarLog>().wars } };

    /// <summary>Returns the details of a war. If the request has no id, returns the latest war of the player's country.</summary>
    [Answers(MessageId.CSGetWorldWarDetailLog)]
    private static SCGetWorldWarDetailLog Show(Player player, CSGetWorldWarDetailLog request)
    {
        var log = player.Realm.Get<WarLog>();
        var country = player.Record.Force;
        var war = (request.Worldwarid == 0 ? log.wars.Find(one => one.Force1 == country || one.Force2 == country) : log.Find(request.Worldwarid))
            ?? throw new Refusal(ErrorCode.WorldWarNoFound);
        var (rank, own) = PlaceOf(player, war);
        return new SCGetWorldWarDetailLog { Warinfo = war, Rank = rank, Exploit = own.Exploit, Kill = own.Kill, Death = own.Death, Score = own.Score };
    }

    /// <summary>Returns the ranking of the players in a war. The war can be running or finished.</summary>
    [Answers(MessageId.ReqWorldWarTopList)]
    private static WorldWarTopListAck Rank(Player player, ReqWorldWarTopList request)
    {
        var war = player.Realm.Get<WarLog>().Find(request.Id);
        if (war == null && Siege.Running(player.Realm, request.Id).Field is { } field)
            war = new WarInfo { Tolexploit1 = { Ranking(field, Side.Attacker) }, Tolexploit2 = { Ranking(field, Side.Defender) } };
        var (rank, own) = PlaceOf(player, war!);
        return new WorldWarTopListAck
        {
            Id = request.Id,
            TolList = { war!.Tolexploit1.Select(Line) },
            TolList2 = { war.Tolexploit2.Select(Line) },
            TolRank = rank,
            TolExploit = own.Exploit,
            TolScore = own.Score,
            Kill = own.Kill,
            Death = own.Death,
        };
    }

    /// <summary>Returns the fighters of a side with their results, the best first.</summary>
    public static IEnumerable<WorldWarUserInfo> Deeds(Field field, Side side) => Ranking(field, side).Select(Line);

    private static WorldWarUserInfo Line(UserExploit one) =>
        new() { UserId = one.Userid, Name = one.Name, Exploit = one.Exploit, Score = one.Score, Kill = one.Kill, Death = one.Death };

    /// <summary>Returns the player's rank and results in a war. The rank is 0 if they didn't take part.</summary>
    private static (uint Rank, UserExploit Line) PlaceOf(Player player, WarInfo war) =>
        war.Tolexploit1.Index().Concat(war.Tolexploit2.Index()).Where(line => line.Item.Userid == player.Id)
            .Select(line => ((uint)line.Index + 1, line.Item)).FirstOrDefault((0u, new UserExploit()));

    private static IEnumerable<UserExploit> Ranking(Field field, Side side) => SiegeView.Ranking(field, side).Select(fighter => new UserExploit
    {
        Userid = fighter.UserId,
        Name = fighter.Name,
        Exploit = fighter.Exploit,
        Score = (uint)fighter.Score,
        Kill = (uint)fighter.Kills,
        Death = (uint)fighter.Losses,
    });

    /// <summary>
    /// Returns the final state of a building. For barns and barracks, the health fields contain the provisions or soldiers that are stored there,
    /// because the client reads these numbers from the health fields.
    /// </summary>
    private static WorldWarSceneBuilding Remains(Works works) => new()
    {
        Blockid = (uint)works.Block,
        Buildingtype = (uint)works.Kind,
        Forcetype = (uint)works.Side,
        Isalive = works.Health > 0,
        Health = (uint)(works.IsPrize ? works.Stock : works.Health),
        Healthmax = (uint)(works.IsPrize ? works.FullStock : works.FullHealth),
    };
}
