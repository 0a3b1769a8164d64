namespace Hufu.LocalServer.Activities;

/// <summary>The column Type of the activity table: when its awards can be earned again.</summary>
internal enum ActivityKind
{
    /// <summary>It is never opened.</summary>
    Closed,

    Once,
    Daily,
    Weekly,

    /// <summary>The client is sent its rules, and keeps no row for it; see <see cref="ConfiguredActivities"/>.</summary>
    Configured,
}
