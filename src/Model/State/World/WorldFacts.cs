namespace Hufu.Game.State;

/// <summary>What texts about teams and places ask about the world. The world model puts its answers here.</summary>
public static class WorldFacts
{
    /// <summary>A city as it was last told; null while nothing is known, and then the world model asks for it.</summary>
    public static Func<int, LocalCityData?> City { get; set; } = static _ => null;

    /// <summary>A resource point that the countries fight for.</summary>
    public static Func<ulong, LocalForceResourceData?> ForceResource { get; set; } = static _ => null;

    /// <summary>The road on which a world war is fought; null for one that is over.</summary>
    public static Func<ulong, int?> RoadOfWorldWar { get; set; } = static _ => null;

    /// <summary>The city that the barbarians at a point attack, and the row that sent them.</summary>
    public static Func<ulong, (int CityId, int TriggerId)?> BarbariansAt { get; set; } = static _ => null;
}
