using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Something that the player needs. A page lists the ways to get it.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>Id of a city if only the ways to get the item in this city should be listed; -1 for all cities.</summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
