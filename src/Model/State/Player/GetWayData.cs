using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Something that the player lacks, for the page that lists ways to get it.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>Id of the only city to list; -1 for all cities.</summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
