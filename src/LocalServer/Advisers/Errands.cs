using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>Methods for errands of all kinds. An errand is a job that an adviser does for the player, for example gathering resources.</summary>
internal static class Errands
{
    extension(WorkAgentEvent errand)
    {
        /// <summary>Number of the seat in the council that the errand's adviser holds. 0 if the errand has no adviser.</summary>
        public uint Seat => errand.Quest?.Pos ?? errand.Gather?.Pos ?? errand.Border?.Pos ?? errand.Worldwar?.Pos ?? 0;

        /// <summary>Whether two errands can't run at the same time. This is the case if both are quests, or if both need the same team.</summary>
        public bool TakesSameTeam(WorkAgentEvent other) =>
            (errand.Type == WorkAgentType.Quest) == (other.Type == WorkAgentType.Quest) && (errand.Type == WorkAgentType.Quest || errand.Teamid == other.Teamid);

        public void Bring(NetMsg.AwardItem thing)
        {
            if (errand.Items.Item.FirstOrDefault(known => known.Type == thing.Type && known.Id == thing.Id) is { } heap)
                heap.Num += thing.Num;
            else if (thing.Num > 0)
                errand.Items.Item.Add(new Shareproto.AwardItem { Type = thing.Type, Id = thing.Id, Num = thing.Num });
        }
    }

    /// <summary>
    /// Creates an adviser's errand from a client's request. The request can contain details for several kinds of errands. Only those for the
    /// requested kind are used.
    /// </summary>
    public static WorkAgentEvent Begin(this WorkAgentEventSet order, Realm realm) => new()
    {
        Uid = realm.NextId(),
        Type = order.Type,
        Teamid = order.Type == WorkAgentType.Quest ? 0 : order.Teamid,
        Settime = realm.Now,
        Starttime = realm.Now,
        Items = new AwardItems(),
        Quest = order.Type == WorkAgentType.Quest ? order.Quest : null,
        Gather = order.Type == WorkAgentType.Gather ? order.Gather : null,
        Border = order.Type == WorkAgentType.AgBorder ? order.Border : null,
        Worldwar = order.Type == WorkAgentType.WorldWar ? order.Worldwar : null,
    };
}
