using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using NewAdvEventData = NetMsg.NewAdvEventData;
using NewAdvEventRow = Hufu.Tables.NewAdvEventData;

namespace Hufu.LocalServer.Quests;

/// <summary>The adventures that a ruler has come upon, from the moment he hears of one until he has collected what it brought.</summary>
internal sealed class Adventures : RulerPart
{
    public const uint Open = 1;
    public const uint Underway = 2;
    public const uint Finished = 3;
    public const uint Missed = 4;
    public const int FullScore = 100;

    /// <summary>For each giver, the moment from which he has all his inquiries again.</summary>
    private readonly Dictionary<int, uint> rested = [];

    public List<NewAdvEventData> All { get; } = [];

    /// <summary>How many he has ever finished.</summary>
    public uint Count { get; private set; }

    public override uint Due => Earliest(All.Select(EndOf));

    public NewAdvEventRow Row(NewAdvEventData adventure) => Realm.Tables.Get<NewAdvEventTable>().findById(adventure.Eid)!;

    public NewAdvEventData Own(int giver, int id) =>
        All.Find(adventure => (adventure.Wid, adventure.Eid) == (giver, id)) ?? throw new Refusal(ErrorCode.AdvantureEventNotDone);

    /// <summary>How many inquiries a giver has now, and since when the next one is coming back.</summary>
    public (uint Left, uint Since) Inquiries(NewAdvWareHouseData giver)
    {
        var wait = Realm.Left(rested.GetValueOrDefault(Keeper(giver)));
        var missing = (uint)((wait + giver.RecoverTime - 1) / giver.RecoverTime);
        return ((uint)Math.Max(0, giver.MaxNum - missing), Realm.Now + wait - missing * (uint)giver.RecoverTime);
    }

    public void UseInquiry(NewAdvWareHouseData giver)
    {
        Refusal.Unless(Inquiries(giver).Left > 0, ErrorCode.NoTimes);
        rested[Keeper(giver)] = Math.Max(Realm.Now, rested.GetValueOrDefault(Keeper(giver))) + (uint)giver.RecoverTime;
    }

    /// <summary>A gift is his at once; whoever is to be met stands beside a road.</summary>
    public NewAdvEventData Begin(int giver, NewAdvEventRow row)
    {
        var adventure = new NewAdvEventData { Eid = row.ID, Wid = giver, Gt = Realm.Now, State = Open, Ctid = Player.Record.CampCityId };
        if (row is { Type: NewAdvEventType.AWARD, SubType: not NewAdvEventSubType.KNOWLEDGE_QA })
            (adventure.State, adventure.Score) = (Finished, FullScore);
        else if (row.Type == NewAdvEventType.CONTINUOUS_BATTLE)
        {
            var spot = Wayside.FreeSpot(Player);
            adventure.Battle = new AdvantureContinuousBattle { EnemyPath = spot.Road, Percent = spot.Share, EnemyTeam = (uint)row.EnemyTeam };
            if (row.EnemyTeam > 0)
                adventure.Battle.BattleId = Player.Get<Battles>().Open(BattleSource.Adventure, (ulong)row.ID, row.EnemyTeam).Id;
        }

        All.Add(adventure);
        return adventure;
    }

    public void End(NewAdvEventData adventure, uint state, int score)
    {
        (adventure.State, adventure.Score) = (state, score);
        Player.Get<Battles>().Close(BattleSource.Adventure, (ulong)adventure.Eid);
    }

    /// <summary>Takes one that is over out of his list; what it brings depends on its score.</summary>
    public IEnumerable<AwardItem> Collect(NewAdvEventData adventure)
    {
        All.Remove(adventure);
        if (adventure.State != Finished)
            return [];
        Count++;
        Player.Did(GoalType.ADVANTURE);
        var grades = Row(adventure).AwardID.Select(grade => Array.ConvertAll(grade.Split(';'), int.Parse));
        return grades.LastOrDefault(grade => grade[0] <= adventure.Score) is [.., var award] ? Treasury.Reckon(Player, award).Items : [];
    }

    public override void Advance()
    {
        foreach (var adventure in All.Where(adventure => EndOf(adventure) is > 0 and var end && Realm.Left(end) == 0))
        {
            End(adventure, adventure.State == Underway ? Finished : Missed, adventure.Score);
            Player.Push(MessageId.NewAdvEventInfoReq, adventure.Clone());
        }
    }

    [Hears]
    private static void Finish(Player player, BattleEnded news)
    {
        if (news is not { IsWin: true, Battle.Source: BattleSource.Adventure }
            || player.Get<Adventures>().All.Find(adventure => adventure.Battle?.BattleId == news.Battle.Id) is not { } won)
            return;
        player.Get<Adventures>().End(won, Finished, FullScore);
        player.Push(MessageId.NewAdvEventInfoReq, won.Clone());
    }

    /// <summary>The first two givers share their inquiries.</summary>
    private static int Keeper(NewAdvWareHouseData giver) => giver.ID == 2 ? 1 : giver.ID;

    private uint EndOf(NewAdvEventData adventure) => adventure.State switch
    {
        Open => adventure.Gt + (uint)Row(adventure).StillTime,
        Underway => adventure.Dt + (uint)Row(adventure).CompletionTime,
        _ => 0,
    };
}
