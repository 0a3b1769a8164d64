using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers about adventures: who has some to offer, and which ones a ruler has come upon.</summary>
internal static class AdventureAnswers
{
    [Answers(MessageId.NewAdvInfoReq)]
    public static NewAdvInfoAck Show(Player player)
    {
        var givers = player.Realm.Tables.Get<NewAdvWareHouseTable>();
        var adventures = new NewAdvInfoAck { Tat = player.Realm.StartTime };
        foreach (var giver in givers)
        {
            // The first two share their count, and it is told apart from theirs.
            if (giver.ID == 1)
                adventures.Tuse = (uint)giver.MaxNum;
            adventures.Wares.Add(new NewAdvWareData
            {
                Wid = giver.ID,
                Flag = player.Record.Level >= giver.LimitLv ? 1u : 0,
                Use = (uint)giver.MaxNum,
                At = player.Realm.StartTime,
                Events = { player.Get<Adventures>().All.Where(adventure => adventure.Wid == giver.ID) },
            });
        }
        return adventures;
    }
}
