namespace Hufu.LocalServer.Sieges;

/// <summary>A lord of forces in a siege, and what he has done there.</summary>
internal sealed class Fighter
{
    private const int ScoreForOneExploit = 100;

    /// <summary>0 for a general who is no ruler.</summary>
    public uint UserId { get; init; }

    public string Name { get; init; } = "";

    public uint Level { get; init; }

    public uint Title { get; init; }

    /// <summary>The name of his guild, if he is in one.</summary>
    public string Guild { get; init; } = "";

    public Side Side { get; init; }

    public int Kills { get; set; }

    public int Losses { get; set; }

    public int Score { get; set; }

    /// <summary>The realm's moment from which his next attack is free.</summary>
    public uint FreeAttack { get; set; }

    public uint Exploit => (uint)(Score / ScoreForOneExploit);
}
