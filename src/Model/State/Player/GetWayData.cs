using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Data for the page that lists the ways to get something, for example an item or a hero.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>
    /// Id of the city where a hero lives. Only set if the page shows how to get this hero's souls, because one way to get them is to visit the hero.
    /// </summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
