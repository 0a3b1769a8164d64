namespace Hufu.LocalServer.Sieges;

/// <summary>What one side of a siege has in common: the stores from which its barns and barracks are filled, and its rallying sign.</summary>
internal sealed class Army
{
    /// <summary>Of the city for which it fights; its stores on the field are measured by it.</summary>
    public uint CityLevel { get; init; } = 1;

    public int Provisions { get; set; }

    public int Soldiers { get; set; }

    public int Sign { get; set; }

    /// <summary>Until this second of the field, forces rally to the sign.</summary>
    public int SignEnds { get; set; }
}
