using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Something that the player needs. A page lists the ways to get it.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>
    /// If the player needs souls of a hero, this is the id of the city where they can visit that hero. If there is no such city, it is 0 or -1.
    /// </summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
