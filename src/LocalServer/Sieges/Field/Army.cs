namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The data that all troops of one side share in a siege: the supplies that refill their barns and barracks, and the rally sign, which calls troops
/// to a block.
/// </summary>
internal sealed class Army
{
    /// <summary>
    /// Level of the side's own city: the city that the attackers come from, or the city that is defended. Determines how much the side's barns and
    /// barracks can hold.
    /// </summary>
    public uint CityLevel { get; init; } = 1;

    public int Provisions { get; set; }

    public int Soldiers { get; set; }

    public int Sign { get; set; }

    /// <summary>Time at which the rally sign stops calling troops, in seconds since the fight began.</summary>
    public int SignEnds { get; set; }
}
