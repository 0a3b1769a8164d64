namespace Hufu.LocalServer;

/// <summary>An entry of the server list that players choose from.</summary>
public sealed class GameServer(uint id, string name)
{
    public uint Id { get; } = id;

    public string Name { get; } = name;

    public ServerState State { get; set; }

    public bool IsRecommended { get; set; }

    /// <summary>Whether players can create a character on this server. If not, only players who already have one here can enter.</summary>
    public bool TakesNewRoles { get; set; } = true;

    /// <summary>A server that isn't running is shown as under maintenance.</summary>
    public bool IsRunning { get; set; } = true;
}
