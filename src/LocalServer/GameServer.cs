namespace Hufu.LocalServer;

/// <summary>One line of the list that players choose their server from.</summary>
public sealed class GameServer(uint id, string name)
{
    public uint Id { get; } = id;

    public string Name { get; } = name;

    public ServerState State { get; set; }

    public bool IsRecommended { get; set; }

    /// <summary>False keeps out everybody who has no role there yet.</summary>
    public bool TakesNewRoles { get; set; } = true;

    /// <summary>A server that doesn't run is shown as under maintenance.</summary>
    public bool IsRunning { get; set; } = true;
}
