namespace Hufu.LocalServer;

/// <summary>How full a server is said to be, numbered as clients know it.</summary>
public enum ServerState
{
    Normal,
    Fluent,
    Crowded,
    Busy,
    Maintenance,
}
