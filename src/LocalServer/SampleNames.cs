namespace Hufu.LocalServer;

/// <summary>Names of accounts that start with prepared data. An account with any other name starts as a new player.</summary>
public static class SampleNames
{
    /// <summary>A player who hasn't created their character yet.</summary>
    public const string Newcomer = "newcomer";

    /// <summary>A player who has just finished the tutorial.</summary>
    public const string Guided = "guided";

    /// <summary>A player at level 42 with twenty heroes, marching teams, letters and open quests.</summary>
    public const string Ruler = "ruler";

    /// <summary>An account that is banned from signing in.</summary>
    public const string Banned = "banned";

    /// <summary>An account whose deletion was requested but can still be cancelled.</summary>
    public const string Leaving = "leaving";

    /// <summary>An account that has been deleted.</summary>
    public const string Deleted = "deleted";
}
