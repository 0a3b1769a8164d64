namespace Hufu.LocalServer.Sieges;

/// <summary>A player or general who commands troops in a siege. Also contains the kills, losses and score of these troops.</summary>
internal sealed class Fighter
{
    private const int ScoreForOneExploit = 100;

    /// <summary>The player's id; 0 for a general who isn't a player.</summary>
    public uint UserId { get; init; }

    public string Name { get; init; } = "";

    public uint Level { get; init; }

    public uint Title { get; init; }

    /// <summary>Name of the player's guild; empty if none.</summary>
    public string Guild { get; init; } = "";

    public Side Side { get; init; }

    public int Kills { get; set; }

    public int Losses { get; set; }

    public int Score { get; set; }

    /// <summary>Time from which this commander can order an immediate attack for free. Before that time, the order costs an item.</summary>
    public uint FreeAttack { get; set; }

    public uint Exploit => (uint)(Score / ScoreForOneExploit);
}
