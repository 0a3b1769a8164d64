namespace Hufu.SiegeField;

/// <summary>Reports the target of a route, and the force that will march there.</summary>
public sealed class ShowTargetEventArgs : EventArgs
{
    /// <summary>Id of the force that is waiting for the order to march; 0 if the player has already given the order.</summary>
    public int AgentId { get; init; }

    /// <summary>The last block of the route; null until the player has chosen one.</summary>
    public WorldWarSceneBlock? Block { get; init; }
}
