using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Adventure = NetMsg.NewAdvEventData;

namespace Hufu.LocalServer.Camp;

/// <summary>
/// The visitors in a player's camp. The first talk with a visitor starts an adventure. Only a few visitors come at once, and new ones come after some
/// time.
/// </summary>
internal sealed class CampVisitors : RulerPart
{
    private readonly List<int> unheard = [];

    private Adventures Own => Player.Get<Adventures>();

    /// <summary>
    /// Returns the id of each visitor's adventure. Before that, adds new visitors to the camp if the player can talk to more visitors now.
    /// </summary>
    public List<int> Present(NewAdvWareHouseData giver)
    {
        var heard = Own.All.Where(adventure => adventure.Wid == giver.ID && adventure.State != Adventures.Missed).Select(adventure => adventure.Eid).ToList();
        var others = Realm.Tables.Get<NewAdvEventTable>().filter(row =>
            giver.Groups.Contains(row.GroupID) && Adventures.Suits(row, Player) && !heard.Contains(row.ID) && !unheard.Contains(row.ID));

        // Don't add more visitors than the player can talk to now.
        while (Player.Record.Level >= giver.LimitLv && unheard.Count < Own.Inquiries(giver).Left && others.Count > 0)
        {
            var strangers = Recruiting.Strangers(Player, others, Adventures.DuellistOf);
            var next = Realm.Chance.Pick(strangers, row => row.EventWeight);
            others.Remove(next);
            unheard.Add(next.ID);
        }

        return [.. heard, .. unheard];
    }

    /// <summary>Sends visitors away whose adventure has been deleted by an update of the tables.</summary>
    public override void Check() => unheard.RemoveAll(id => Realm.Tables.Get<NewAdvEventTable>().findById(id) == null);

    public Adventure Hear(NewAdvWareHouseData giver, int id)
    {
        Refusal.Unless(Present(giver).Contains(id), ErrorCode.AdvantureEventNotDone);
        if (!unheard.Remove(id))
            return Own.Own(giver.ID, id);
        Own.UseInquiry(giver);
        Own.All.RemoveAll(missed => missed.Eid == id);
        return Own.Begin(giver.ID, Realm.Tables.Get<NewAdvEventTable>().findById(id)!);
    }

    [Hears]
    private static void Leave(Player player, HeroJoined news)
    {
        var rows = player.Realm.Tables.Get<NewAdvEventTable>();
        player.Get<CampVisitors>().unheard.RemoveAll(id => Adventures.DuellistOf(rows.findById(id)!) == news.HeroClass);
    }
}
