using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>A building of the home camp. All times are Unix seconds; 0 means never.</summary>
internal sealed class CampBuilding(CampType type)
{
    public CampType Type { get; } = type;

    public uint Level { get; set; } = 1;

    /// <summary>Time at which the upgrade to the next level is finished.</summary>
    public uint Ready { get; set; }

    /// <summary>
    /// Amount of goods that the building's store contained at the time <see cref="Counted"/>. <see cref="Yield.Stored"/> returns the current amount,
    /// which includes the goods produced since then.
    /// </summary>
    public uint Stored { get; set; }

    public uint Counted { get; set; }

    /// <summary>Time at which the player can next fill the building's store for free. 0 if this is possible now.</summary>
    public uint FreeFilling { get; set; }

    public List<Boost> Boosts { get; } = [];

    /// <summary>
    /// The times at which the building's state changes: when the upgrade ends, when a boost ends, and when the player can fill the store for free
    /// again.
    /// </summary>
    public IEnumerable<uint> Moments => [Ready, FreeFilling, .. Boosts.Select(boost => boost.End)];
}
