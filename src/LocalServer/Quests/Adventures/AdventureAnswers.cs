using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using NewAdvEventData = NetMsg.NewAdvEventData;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers requests to get adventures, to take part in them, and to collect their awards.</summary>
internal static class AdventureAnswers
{
    /// <summary>Name of the tutorial's lesson in which the player sends heroes to govern a city.</summary>
    private const string GovernLesson = "TutorialAdventureN1";

    [Answers(MessageId.NewAdvInfoReq)]
    public static NewAdvInfoAck Show(Player player)
    {
        var givers = player.Realm.Tables.Get<NewAdvWareHouseTable>();
        var own = player.Get<Adventures>();
        var (left, since) = own.Inquiries(givers.row(0));
        return new NewAdvInfoAck { Tuse = left, Tat = since, Allcount = own.Count, Wares = { givers.filter(_ => true).Select(giver => Show(player, giver)) } };
    }

    [Answers(MessageId.NewAdvEventReq)]
    private static NewAdvEventack Inquire(Player player, NewAdvEventReq request)
    {
        var tables = player.Realm.Tables;
        var own = player.Get<Adventures>();
        var level = player.Record.Level;
        var giver = tables.Get<NewAdvWareHouseTable>().findById(request.Wareid) is { } known && level >= known.LimitLv ? known : throw new Refusal(ErrorCode.NoTimes);
        var adventure = giver.Type == NewAdvType.PASSIVE_RANDOM ? player.Get<CampVisitors>().Hear(giver, request.Eventid) : Draw(player, giver);
        var (left, since) = own.Inquiries(tables.Get<NewAdvWareHouseTable>().row(0));
        return new NewAdvEventack { Wareid = giver.ID, Eventid = adventure.Eid, Ware = Show(player, giver), Tuse = left, Tat = since };
    }

    /// <summary>
    /// Ends an adventure when the player has answered its question. The client sends the score for the answer. The client can also end any open
    /// adventure as missed, with a score of 0.
    /// </summary>
    [Answers(MessageId.NewAdvEventInfoReq)]
    private static NewAdvEventData Report(Player player, NewAdvEventInfoReq request)
    {
        var own = player.Get<Adventures>();
        var told = request.Event ?? new NewAdvEventData();
        var adventure = own.Waiting(told.Wid, told.Eid);
        var isAnswered = told.State == Adventures.Finished && own.Row(adventure).SubType is NewAdvEventSubType.ESSAY_QUESTION or NewAdvEventSubType.KNOWLEDGE_QA;
        Refusal.Unless(isAnswered || told.State == Adventures.Missed, ErrorCode.AdvantureEventNotDone);
        own.End(adventure, told.State, isAnswered ? Math.Clamp(told.Score, 0, Adventures.FullScore) : 0);
        return adventure;
    }

    /// <summary>Does what an adventure asks for: gives the requested item, or sends heroes to work on a task.</summary>
    [Answers(MessageId.NewAdvEventDoReq)]
    private static NewAdvEventData Do(Player player, NewAdvEventDoReq request)
    {
        var own = player.Get<Adventures>();
        var adventure = own.Waiting(request.Wareid, request.Eventid);
        switch (own.Row(adventure))
        {
            case { Type: NewAdvEventType.GOVERNANCE_BATTLE }:
                Governing.Send(player, adventure, request.Heroids);
                break;
            case { HindInItem: [var item, ..] }:
                player.Pay(CurrencyType.ITEM, 1, (uint)item);
                own.End(adventure, Adventures.Finished, Adventures.FullScore);
                break;
            default:
                throw new Refusal(ErrorCode.WrongType);
        }

        return adventure;
    }

    /// <summary>Collects the awards of an adventure, or of all finished ones if the request names none.</summary>
    [Answers(MessageId.NewAdvEventDoneReq)]
    private static NewAdvEventack Collect(Player player, NewAdvEventDoneReq request)
    {
        var own = player.Get<Adventures>();
        var isAll = request is { Wareid: 0, Eventid: 0 };
        var over = (isAll ? own.All : [own.Own(request.Wareid, request.Eventid)]).FindAll(adventure => adventure.State >= Adventures.Finished);
        Refusal.Unless(isAll || over.Count > 0, ErrorCode.AdvantureEventNotDone);
        var learners = over.SelectMany(adventure => adventure.Hids.Count > 0 ? adventure.Hids : player.Get<Formations>().Companions).Distinct().ToArray();
        player.Give(new Award { Items = { over.SelectMany(own.Collect) } }, learners);
        return new NewAdvEventack { Wareid = request.Wareid, Eventid = request.Eventid };
    }

    private static NewAdvEventData Draw(Player player, NewAdvWareHouseData giver)
    {
        var own = player.Get<Adventures>();
        own.UseInquiry(giver);
        var rows = own.Untold(giver);
        if (GuideRows.IsAt(player, GovernLesson) && rows.FindAll(static row => row.SubType == NewAdvEventSubType.DISPATCH_GOVER_CITIES) is { Count: > 0 } tasks)
            rows = tasks;
        Refusal.Unless(rows.Count > 0, ErrorCode.AdvantureEventNotDone);

        // Until the tutorial's lesson about adventures is done, offer only resources to gather: fights and riddles would interrupt the tutorial.
        if (GuideRows.IsAhead(player, "TutorialAdventure") && rows.FindAll(static row => row.Type == NewAdvEventType.RESOURCE) is { Count: > 0 } finds)
            rows = finds;
        return own.Begin(giver.ID, player.Realm.Chance.Pick(Recruiting.Strangers(player, rows, Adventures.DuellistOf), row => row.EventWeight));
    }

    private static NewAdvWareData Show(Player player, NewAdvWareHouseData giver)
    {
        var (left, since) = player.Get<Adventures>().Inquiries(giver);
        return new NewAdvWareData
        {
            Wid = giver.ID,
            Flag = player.Record.Level >= giver.LimitLv ? 1u : 0,
            Use = left,
            At = since,
            Pes = { giver.Type == NewAdvType.PASSIVE_RANDOM ? player.Get<CampVisitors>().Present(giver) : [] },
            Events = { player.Get<Adventures>().All.Where(adventure => adventure.Wid == giver.ID) },
        };
    }
}
