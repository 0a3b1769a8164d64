namespace Hufu.LocalServer.Sieges;

/// <summary>The shared data of one side: the supplies that refill its barns and barracks, and its rally sign.</summary>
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
