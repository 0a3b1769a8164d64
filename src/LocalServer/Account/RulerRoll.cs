namespace Hufu.LocalServer.Account;

/// <summary>Counts the players of the realm, in total and for each country. Also lists the computer players.</summary>
internal sealed class RulerRoll : RealmPart
{
    public uint Count { get; set; }

    public List<Player> Computers { get; } = [];

    /// <summary>Number of players in each country, by the country's id.</summary>
    public Dictionary<uint, int> Followers { get; } = [];
}
