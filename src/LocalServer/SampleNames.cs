namespace Hufu.LocalServer;

/// <summary>Names of accounts that begin with a story. Any other name is a newcomer's.</summary>
public static class SampleNames
{
    /// <summary>Has never played: no role anywhere.</summary>
    public const string Newcomer = "newcomer";

    /// <summary>Has just been led through the guide to its end, and stands alone now.</summary>
    public const string Guided = "guided";

    /// <summary>Rules at level 42, with twenty heroes, teams on the march, letters and work waiting.</summary>
    public const string Ruler = "ruler";

    /// <summary>May not sign in.</summary>
    public const string Banned = "banned";

    /// <summary>Has asked for the account to be deleted, and may still change his mind.</summary>
    public const string Leaving = "leaving";

    /// <summary>The account is gone.</summary>
    public const string Deleted = "deleted";
}
