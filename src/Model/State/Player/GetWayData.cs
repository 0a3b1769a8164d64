using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>What the player lacks, for the page that tells where to get it.</summary>
public sealed class GetWayData
{
    public int ID { get; set; }

    /// <summary>The only city to look in, -1 for all.</summary>
    public int CityID { get; set; }

    public SourceItemType Type { get; set; }

    public AwardItemType ItemType { get; set; }
}
