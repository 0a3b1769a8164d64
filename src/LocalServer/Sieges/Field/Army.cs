namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The provisions and soldiers that one side in a siege has in reserve. They refill the side's barns and barracks. Also contains the side's rally
/// sign. A player places this sign on the map to call troops there.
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
