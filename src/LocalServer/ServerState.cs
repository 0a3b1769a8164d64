namespace Hufu.LocalServer;

/// <summary>How busy a server is, as shown in the server list. The client uses the same numbers.</summary>
public enum ServerState
{
    Normal,
    Fluent,
    Crowded,
    Busy,
    Maintenance,
}
