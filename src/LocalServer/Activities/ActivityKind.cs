namespace Hufu.LocalServer.Activities;

/// <summary>How often an activity's awards can be earned. Values of the column Type in the activity table.</summary>
internal enum ActivityKind
{
    /// <summary>The activity never runs.</summary>
    Closed,

    Once,
    Daily,
    Weekly,

    /// <summary>
    /// The client has no table row for this activity. It receives the activity's rules from the server; see <see cref="ConfiguredActivities"/>.
    /// </summary>
    Configured,
}
