namespace Hufu.LocalServer.Account;

/// <summary>The number of all players in the realm, and a list of the computer players.</summary>
internal sealed class RulerRoll : RealmPart
{
    public uint Count { get; set; }

    public List<Player> Computers { get; } = [];

    /// <summary>Number of players in each country, by the country's id.</summary>
    public Dictionary<uint, int> Followers { get; } = [];
}
