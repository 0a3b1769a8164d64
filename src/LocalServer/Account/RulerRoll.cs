namespace Hufu.LocalServer.Account;

/// <summary>How many rulers there are, and whom they serve.</summary>
internal sealed class RulerRoll : RealmPart
{
    public uint Count { get; set; }

    public List<Player> Computers { get; } = [];

    /// <summary>The number of rulers by their lord's force.</summary>
    public Dictionary<uint, int> Followers { get; } = [];
}
