using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>What errands of all kinds have in common, although each kind keeps its plan in a record of its own.</summary>
internal static class Errands
{
    extension(WorkAgentEvent errand)
    {
        /// <summary>Whose errand it is; 0 for nobody's.</summary>
        public uint Seat => errand.Quest?.Pos ?? errand.Gather?.Pos ?? errand.Border?.Pos ?? errand.Worldwar?.Pos ?? 0;

        /// <summary>Quests need no team, but there is one errand for them.</summary>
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

    /// <summary>A new errand with the plan of its own kind only.</summary>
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
