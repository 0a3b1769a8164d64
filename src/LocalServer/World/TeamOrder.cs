using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// Event reported when a player wants to send a team to a target. A handler allows the march by calling <see cref="LeadTo"/> or <see
/// cref="LeadToGate"/>. If no handler does this, the march is refused.
/// </summary>
internal sealed class TeamOrder(int team, RunTargetType kind, ulong target)
{
    public int Team => team;

    public RunTargetType Kind => kind;

    public ulong Target => target;

    public Destination? Destination { get; private set; }

    /// <param name="road">The road's id.</param>
    /// <param name="share">Position on the road as a fraction of its length, measured from its start.</param>
    public void LeadTo(uint road, float share) => Destination = new Destination(new RoadSpot(road, share));

    /// <summary>Sends the team to the road just outside a city.</summary>
    public void LeadToGate(uint city) => Destination = new Destination(City: city, IsGate: true);
}
