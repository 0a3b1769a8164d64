namespace Hufu.LocalServer;

/// <summary>An entry of the server list that players choose from.</summary>
public sealed class GameServer(uint id, string name)
{
    public uint Id { get; } = id;

    public string Name { get; } = name;

    public ServerState State { get; set; }

    public bool IsRecommended { get; set; }

    /// <summary>False if only players who already have a ruler on this server may enter it.</summary>
    public bool TakesNewRoles { get; set; } = true;

    /// <summary>A server that isn't running is shown as under maintenance.</summary>
    public bool IsRunning { get; set; } = true;
}
