using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Duels;

/// <summary>
/// A player's latest duel. A duel consists of several clashes, which the server decides one after the other. The player can change their action for a
/// clash until the server decides it. The duel continues even if the player disconnects.
/// </summary>
internal sealed class Duel : RulerPart
{
    private readonly VSInputType[] plan = new VSInputType[Bout.MostTurns];
    private ReqVSBattleBegin request = new();
    private VSBattleBeginAck course = new();
    private Award? paid;
    private bool hasMetGuidesOpponent;

    /// <summary>
    /// Time at which the client shows the next clash. 0 if no clash is planned: before the heroes charge at each other, and after the duel.
    /// </summary>
    private double nextClash;

    public override uint Due => nextClash == 0 ? 0 : DuelPace.TurnOf(nextClash, IsPlanned);

    private bool IsPlanned => plan[course.Turns.Count] != VSInputType.NONE;

    private bool IsLesson => Duellists.IsLesson(request);

    private Bout Bout => new(course, Realm.Tables, Realm.Chance);

    public override void Advance()
    {
        var bout = Bout;
        var hasWaitedForPlayer = !IsPlanned;
        Player.Push(MessageId.VSBattleTurn, bout.Clash(plan[course.Turns.Count], IsLesson ? VSInputType.ATTACK : bout.Choose(side: 1)).Clone());

        // If the server has waited for the player to choose an action, the client shows this clash later than planned. The next clash must then be
        // later too.
        if (hasWaitedForPlayer)
            nextClash = Math.Max(nextClash, Realm.Clock.Present);
        nextClash = course.Result != null ? 0 : nextClash + DuelPace.BetweenClashes;
        if (course.Result != null)
            Settle();
    }

    [Answers(MessageId.ReqVSBattleBegin)]
    private static VSBattleBeginAck Begin(Player player, ReqVSBattleBegin request)
    {
        var duel = player.Get<Duel>();
        while (duel.nextClash != 0)
            duel.Advance();

        var champion = Duellists.Champion(player, request);
        var opponent = Duellists.Opponent(player, request, champion);
        Array.Clear(duel.plan);
        duel.request = request;
        duel.paid = null;
        duel.course = new VSBattleBeginAck { BattleId = player.Realm.NextId(), Type = request.Type, Players = { champion, opponent } };
        return duel.course.Clone();
    }

    /// <summary>Answers a client that is ready to show the duel. After a reconnect, sends the duel again with all turns played so far.</summary>
    [Answers(MessageId.ReqVSBattleReady)]
    private static VSBattleReadyAck Ready(Player player, ReqVSBattleReady request)
    {
        if (SiegeDuels.FoughtBy(player, request.BattleId) != null)
            return new VSBattleReadyAck { BattleId = request.BattleId };
        var duel = Own(player, request.BattleId);
        if (duel.course.Turns.Count > 0)
            player.Push(MessageId.ReqVSBattleBegin, duel.course.Clone());
        if (duel is { IsLesson: true, paid: null, course.Result: not null })
            duel.Pay();
        else
            duel.TellAward();
        return new VSBattleReadyAck { BattleId = request.BattleId };
    }

    [Answers(MessageId.ReqVSBattleAttack)]
    private static void Charge(Player player, ReqVSBattleAttack request)
    {
        SiegeDuels.FoughtBy(player, request.BattleId)?.Charge();
        var duel = player.Get<Duel>();
        if (duel is not { nextClash: 0, course: { Result: null, BattleId: not 0 } } || duel.course.BattleId != request.BattleId)
            return;
        Duellists.Tire(player, duel.request);
        duel.nextClash = player.Realm.Clock.Moment + DuelPace.ToFirstClash;
    }

    [Answers(MessageId.ReqVSBattleOpt)]
    private static VSBattleOptAck Plan(Player player, ReqVSBattleOpt order)
    {
        if (SiegeDuels.FoughtBy(player, order.BattleId) is { } siege)
            siege.Plan(order);
        else
            Own(player, order.BattleId).Plan(order);
        return new VSBattleOptAck { BattleId = order.BattleId, Turn = order.Turn, Type = order.Type };
    }

    private static Duel Own(Player player, ulong id) =>
        id != 0 && player.Get<Duel>() is var duel && duel.course.BattleId == id ? duel : throw new Refusal(ErrorCode.BattleNotFound);

    private void Plan(ReqVSBattleOpt order)
    {
        Bout.Plan(plan, side: 0, order);
        if (Due > 0 && Realm.Left(Due) == 0)
            Advance();
    }

    private void Settle()
    {
        var kind = (VSType)request.Type;
        var victory = course.Result.Player1Victory;
        Player.Push(MessageId.VSBattleEnd, course.Result.Clone());

        // If the player is offline when the tutorial's duel ends, don't give the award yet. The player may fight this duel again after coming back,
        // and should get the award at the end of the repeated duel. This would be impossible if the award had already been given, because the
        // tutorial's duel gives an award only once.
        if (!IsLesson || Player.IsPresent)
            Pay();
        if (kind == VSType.PRACTICE)
            Player.Did(GoalType.VS_PRACTICE);
        Player.Report(new DuelEnded(request, victory == Bout.FirstWins));
    }

    private void Pay()
    {
        var kind = (VSType)request.Type;
        var victory = course.Result.Player1Victory;
        var prizes = Realm.Tables.Get<VSVSTable>().filter(row => row.Type == kind && (row.heroclass == 0 || row.heroclass == request.Id)).LastOrDefault();
        if (IsLesson)
        {
            prizes = hasMetGuidesOpponent ? null : prizes;
            hasMetGuidesOpponent = true;
        }

        if (kind == VSType.BIOGRAPHY && !Player.Get<Stories>().Pays((int)request.Id, victory == Bout.FirstWins))
            prizes = null;
        var award = Treasury.Reckon(Player, victory switch { Bout.FirstWins => prizes?.WinAwardId, Bout.Drawn => prizes?.DrawAwardId, _ => prizes?.LoseAwardId } ?? 0);

        // Player.Give also opens the client's general award page. Only duels in stories need this page. All other duels show the award on
        // their own page.
        if (kind == VSType.BIOGRAPHY)
            Player.Give(award, [request.HeroId]);
        else
            PayQuietly(award);
    }

    private void PayQuietly(Award award)
    {
        foreach (var item in award.Items)
        {
            if ((AwardItemType)item.Type == AwardItemType.EXP_HERO)
                item.HeroIds.Add(request.HeroId);
            Player.GiveQuietly(item);
        }

        paid = award;
        TellAward();
    }

    private void TellAward()
    {
        if (paid != null)
            Player.Push(MessageId.SCGiveLimitBattleAward, new GiveAward { Award = paid.Clone() }, PushTurn.Award);
    }
}
