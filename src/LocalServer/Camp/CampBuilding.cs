using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>A building of the home camp. All times are Unix seconds; 0 means never.</summary>
internal sealed class CampBuilding(CampType type)
{
    public CampType Type { get; } = type;

    public uint Level { get; set; } = 1;

    /// <summary>Time at which the upgrade to the next level is finished.</summary>
    public uint Ready { get; set; }

    /// <summary>Amount of goods in the building's store when it was last counted. What was produced since then isn't included.</summary>
    public uint Stored { get; set; }

    public uint Counted { get; set; }

    /// <summary>Time at which the player can next fill the building's store for free. 0 if this is possible now.</summary>
    public uint FreeFilling { get; set; }

    public List<Boost> Boosts { get; } = [];

    /// <summary>All times at which something changes in the building.</summary>
    public IEnumerable<uint> Moments => [Ready, FreeFilling, .. Boosts.Select(boost => boost.End)];
}
