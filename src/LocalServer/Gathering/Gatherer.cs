using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Gathering;

/// <summary>A troop that is gathering. Its load grows evenly until it is full.</summary>
internal sealed class Gatherer
{
    private readonly uint soldiers;
    private readonly uint period;
    private readonly uint began;

    /// <param name="efficiency">Amount that one soldier gathers per second, without the player's bonuses.</param>
    /// <param name="seconds">Time that an empty troop needs until it is full, without the player's bonuses.</param>
    /// <param name="load">Amount that the troop already carries. The more it carries, the sooner it is full.</param>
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

    /// <summary>Time at which the troop will be fully loaded, unless the resource runs out first.</summary>
    public uint End => began + period;

    /// <summary>Adds to the load what the troop has gathered since the last call, and returns this amount.</summary>
    /// <param name="left">Amount that is left at the resource point. The troop can't gather more.</param>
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
