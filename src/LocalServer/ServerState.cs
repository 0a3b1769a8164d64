namespace Hufu.LocalServer;

/// <summary>How busy a server is according to the server list. Clients know these numbers.</summary>
public enum ServerState
{
    Normal,
    Fluent,
    Crowded,
    Busy,
    Maintenance,
}
