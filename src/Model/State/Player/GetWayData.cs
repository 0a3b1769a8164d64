using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Data for the page that lists the ways to get something, for example an item or a hero.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>Only set if the player needs a hero's souls: the id of the city where this hero lives.</summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
