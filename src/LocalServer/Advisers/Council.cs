using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// A player's advisers, and the errands on which the player has sent them. Each adviser is a hero in a numbered seat. The awards of an errand are
/// kept here until the player collects them.
/// </summary>
/// <remarks>Each kind of errand has its own class, for example <see cref="GatherErrands"/>. These classes handle the events <see cref="ErrandBegun"/>
/// and <see cref="ErrandStopped"/>.</remarks>
internal sealed class Council : RulerPart, IPushed<Council>
{
    /// <summary>The adviser in each taken seat. The key is the seat's number, the value is the class id of the hero who is the adviser.</summary>
    private readonly Dictionary<uint, uint> seats = [];

    private readonly List<WorkAgentEvent> errands = [];

    public override uint Due => Earliest(errands.Select(errand => QuestErrands.NextDone(this, errand)));

    /// <summary>Effects of all seated advisers, as written in the design tables.</summary>
    public IEnumerable<string> Effects => seats.Values
        .SelectMany(heroClass => Advisers.findByClass((int)heroClass)?.AgentBuff ?? [])
        .SelectMany(buff => Realm.Tables.Get<EffectBuffTable>().findById(buff)?.effects ?? []);

    private WorkAgentHeroTable Advisers => Realm.Tables.Get<WorkAgentHeroTable>();

    /// <summary>Returns the team's errand while its adviser is still working, otherwise null.</summary>
    public WorkAgentEvent? Running(WorkAgentType type, int team) =>
        errands.Find(errand => errand.Type == type && errand.Teamid == team && errand.Status == WorkAgentStatus.Doing);

    /// <summary>
    /// Returns the adviser who runs an errand. Throws a <see cref="Refusal"/> if there is no adviser in the seat that was chosen for the errand.
    /// </summary>
    public WorkAgentHeroData AdviserOf(WorkAgentEvent errand) =>
        (seats.TryGetValue(errand.Seat, out var heroClass) ? Advisers.findByClass((int)heroClass) : null) ?? throw new Refusal(ErrorCode.WorkAgentNoHero);

    /// <summary>
    /// Called when a team has earned an item. If the team is on an errand for an adviser, adds the item to the errand's awards and returns true.
    /// Otherwise returns false, and the caller gives the item to the player.
    /// </summary>
    public bool Keep(int team, NetMsg.AwardItem thing)
    {
        var errand = errands.Find(errand => errand.Type != WorkAgentType.Quest && errand.Teamid == team && errand.Status == WorkAgentStatus.Doing);
        errand?.Bring(thing);
        return errand != null;
    }

    /// <summary>Removes an errand that ended without any awards.</summary>
    public void Drop(WorkAgentEvent errand) => errands.Remove(errand);

    public override void Advance()
    {
        foreach (var errand in errands.FindAll(errand => QuestErrands.NextDone(this, errand) is > 0 and var due && Realm.Left(due) == 0))
            QuestErrands.DoNext(Player, errand);
    }

    public void Push(Council before)
    {
        if (!errands.SequenceEqual(before.errands))
            Player.Push(MessageId.WorkAgentEventAllReq, ShowErrands());
    }

    [Answers(MessageId.WorkAgentFieldInfo)]
    private static WorkAgentFieldInfo ShowSeats(Player player)
    {
        var council = player.Get<Council>();
        return new() { Infos = { player.Realm.Tables.Get<WorkAgentFieldTable>().filter(IsOpen).Select(row => council.ShowSeat((uint)row.Pos)) } };
    }

    [Answers(MessageId.WorkAgentHeroSet)]
    private static WorkAgentFieldItem Seat(Player player, WorkAgentHeroSet request)
    {
        var council = player.Get<Council>();
        Refusal.Unless(player.Realm.Tables.Get<WorkAgentFieldTable>().some(row => IsOpen(row) && row.Pos == request.Pos), ErrorCode.WorkAgentFieldNotOpen);
        Refusal.Unless(council.errands.TrueForAll(errand => errand.Seat != request.Pos), ErrorCode.WorkAgenting);
        Refusal.Unless(!council.seats.ContainsValue(request.Heroclass), ErrorCode.WorkAgentFieldUsed);
        var isFit = council.Advisers.findByClass((int)request.Heroclass)?.Force.Contains((int)player.Record.Force) == true;
        Refusal.Unless(isFit && Recruiting.OfClass(player, request.Heroclass).Any(), ErrorCode.WorkAgentNoHero);
        council.seats[request.Pos] = request.Heroclass;
        return council.ShowSeat(request.Pos);
    }

    [Answers(MessageId.WorkAgentEventAllReq)]
    private static WorkAgentEventAllAck Errands(Player player) => player.Get<Council>().ShowErrands();

    [Answers(MessageId.WorkAgentEventOneReq)]
    private static WorkAgentEvent Errand(Player player, WorkAgentEventOneReq request) =>
        player.Get<Council>().errands.Find(errand => errand.Type == request.Type && errand.Teamid == request.Teamid) ?? new WorkAgentEvent();

    /// <summary>Sends an adviser on an errand.</summary>
    [Answers(MessageId.WorkAgentEventSet)]
    private static WorkAgentEventSet Send(Player player, WorkAgentEventSet order)
    {
        var council = player.Get<Council>();
        var errand = order.Begin(player.Realm);
        var adviser = council.AdviserOf(errand);
        Refusal.Unless(order.Teamid < Player.TeamCount, ErrorCode.TeamIdNotFound);

        // All errands of one type must have the same adviser. This adviser can't have errands of another type.
        Refusal.Unless(council.errands.TrueForAll(other => (other.Type == errand.Type) == (other.Seat == errand.Seat)), ErrorCode.WorkAgentFieldUsed);
        Refusal.Unless(council.errands.TrueForAll(other => !other.TakesSameTeam(errand)), ErrorCode.WorkAgenting);
        council.errands.Add(errand);
        player.Report(new ErrandBegun(errand, adviser));
        return order;
    }

    /// <summary>
    /// Ends an errand at the player's request. The player gets the awards earned so far. If a team is away to gather resources or to attack a city,
    /// the team returns.
    /// </summary>
    [Answers(MessageId.WorkAgentQuickFinishReq)]
    private static WorkAgentQuickFinishReq Stop(Player player, WorkAgentQuickFinishReq request)
    {
        End(player, player.Get<Council>().Own(request.Type, request.Teamid));
        return request;
    }

    [Answers(MessageId.WorkAgentAwardReq)]
    private static WorkAgentAwardReq Collect(Player player, WorkAgentAwardReq request)
    {
        var errand = player.Get<Council>().Own(request.Type, request.Teamid);
        Refusal.Unless(errand.Status == WorkAgentStatus.Finished, ErrorCode.WorkAgenting);
        End(player, errand);
        return request;
    }

    [Answers(MessageId.WorkAgentDeleteReq, IsAwaited = true)]
    private static void Recall(Player player, WorkAgentDeleteReq request)
    {
        foreach (var team in request.Teamid.Distinct())
            End(player, player.Get<Council>().Own(request.Type, team));
    }

    [Hears]
    private static void Name(Player player, BusyHeroes busy) =>
        busy.Ids.UnionWith(player.Get<Council>().seats.Values.Select(heroClass => Recruiting.OfClass(player, heroClass).MaxBy(hero => hero.Level)?.Udid ?? 0));

    private static bool IsOpen(WorkAgentFieldData seat) => seat.RechargeId == 0;

    /// <summary>Ends an errand and gives its awards to the player. If the awards include hero experience, the adviser gets it.</summary>
    private static void End(Player player, WorkAgentEvent errand)
    {
        var council = player.Get<Council>();
        var adviser = Recruiting.OfClass(player, (uint)council.AdviserOf(errand).HeroClassID).Take(1).Select(hero => hero.Udid);
        council.errands.Remove(errand);
        if (errand.Status == WorkAgentStatus.Doing)
            player.Report(new ErrandStopped(errand));
        if (errand.Items.Item.Count > 0)
            player.Give(new Award { Items = { errand.Items.Item.Select(thing => new NetMsg.AwardItem { Type = thing.Type, Id = thing.Id, Num = thing.Num }) } }, adviser);
    }

    private WorkAgentFieldItem ShowSeat(uint seat) => new() { Pos = seat, Heroclass = seats.GetValueOrDefault(seat) };

    private WorkAgentEventAllAck ShowErrands() => new() { Events = { errands } };

    private WorkAgentEvent Own(WorkAgentType type, uint team) =>
        errands.Find(errand => errand.Type == type && errand.Teamid == team) ?? throw new Refusal(ErrorCode.WorkAgentNotFind);
}
