using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// News about a ruler: one of his teams is to march to a target. The subject of that kind of target refuses, or takes its price and says
/// where the target lies. An order that nobody leads anywhere is refused.
/// </summary>
internal sealed class TeamOrder(int team, RunTargetType kind, ulong target)
{
    public int Team => team;

    public RunTargetType Kind => kind;

    public ulong Target => target;

    public Destination? Destination { get; private set; }

    /// <param name="share">Counted from the road's start.</param>
    public void LeadTo(uint road, float share) => Destination = new Destination(new RoadSpot(road, share));

    /// <summary>To just before a city.</summary>
    public void LeadToGate(uint city) => Destination = new Destination(City: city, IsGate: true);
}
