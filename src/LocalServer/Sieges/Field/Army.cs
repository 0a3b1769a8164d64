namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The data that all troops of one side share in a siege: the supplies that refill their barns and barracks, and the rally sign, which calls troops
/// to a block.
/// </summary>
internal sealed class Army
{
    /// <summary>Level of the city for which the side fights. Determines the capacity of its barns and barracks.</summary>
    public uint CityLevel { get; init; } = 1;

    public int Provisions { get; set; }

    public int Soldiers { get; set; }

    public int Sign { get; set; }

    /// <summary>Troops move to the rally sign until the field's clock reaches this time, in seconds.</summary>
    public int SignEnds { get; set; }
}
