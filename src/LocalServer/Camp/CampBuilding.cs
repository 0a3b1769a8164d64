using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>A house of the home camp. Moments are Unix seconds, 0 is never.</summary>
internal sealed class CampBuilding(CampType type)
{
    public CampType Type { get; } = type;

    public uint Level { get; set; } = 1;

    /// <summary>When the builders are done with the next level.</summary>
    public uint Ready { get; set; }

    /// <summary>What lay in store at <see cref="Counted"/>.</summary>
    public uint Stored { get; set; }

    public uint Counted { get; set; }

    /// <summary>From when on the store can be filled for nothing.</summary>
    public uint FreeFilling { get; set; }

    public List<Boost> Boosts { get; } = [];

    /// <summary>When something about it ends.</summary>
    public IEnumerable<uint> Moments => [Ready, FreeFilling, .. Boosts.Select(boost => boost.End)];
}
