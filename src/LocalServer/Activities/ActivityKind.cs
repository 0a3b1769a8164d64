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
    /// The client doesn't read the rules of this activity from a table. The server sends them to the client; see <see cref="ConfiguredActivities"/>.
    /// </summary>
    Configured,
}
