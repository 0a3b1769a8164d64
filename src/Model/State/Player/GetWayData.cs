using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Something that the player needs. A page lists the ways to get it.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>Only set if the player needs a hero's souls: the id of the city where this hero lives.</summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
