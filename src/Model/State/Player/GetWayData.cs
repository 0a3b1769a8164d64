using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Something that the player needs. A page lists the ways to get it.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>Id of the city where the player can visit the hero whose souls they need. -1 if they need something else.</summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
