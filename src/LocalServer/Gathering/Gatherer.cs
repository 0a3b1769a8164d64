using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Gathering;

/// <summary>A troop at work: its load grows evenly until its time is up.</summary>
internal sealed class Gatherer
{
    private readonly uint soldiers;
    private readonly uint period;
    private readonly uint began;

    /// <param name="efficiency">What one soldier gathers in a second.</param>
    /// <param name="seconds">After which a troop is full.</param>
    /// <param name="load">What it has already; that counts as time worked.</param>
    public Gatherer(Troop troop, ResourceType type, float efficiency, int seconds, uint load = 0)
    {
        var goods = Goods.Of(type);
        Troop = troop;
        soldiers = troop.Soldiers;
        Speed = Bonuses.Of(troop.Ruler, goods.SpeedEffect).Apply(efficiency * soldiers);
        period = (uint)Bonuses.Of(troop.Ruler, goods.TimeEffect).Apply(seconds);
        Load = Math.Min(load, LoadAfter(period));
        began = troop.Ruler.Realm.Now - (Load == 0 ? 0 : Math.Min(period, (uint)MathF.Ceiling(Load / Speed)));
    }

    public Troop Troop { get; }

    public float Speed { get; }

    public uint Load { get; private set; }

    /// <summary>The moment at which it is full.</summary>
    public uint End => began + period;

    /// <summary>Takes what it has gathered by now, as far as there is some; returns how much that was.</summary>
    public uint Take(uint left)
    {
        var taken = Math.Min(left, Math.Max(Load, LoadAfter(Worked)) - Load);
        Load += taken;
        return taken;
    }

    public ResourceDetailInfo Show() =>
        new() { TeamPosOrClusterId = (ulong)Troop.Team, NumSoldier = soldiers, ResourceNum = Load, CollectionTime = Worked };

    private uint Worked => Math.Min(period, Troop.Ruler.Realm.Since(began));

    private uint LoadAfter(uint seconds) => (uint)(Speed * seconds);
}
