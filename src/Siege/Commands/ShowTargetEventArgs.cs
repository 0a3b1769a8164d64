namespace Hufu.SiegeField;

/// <summary>Reports the target of a route, and the force that will march there.</summary>
public sealed class ShowTargetEventArgs : EventArgs
{
    /// <summary>
    /// Id of the force for which the player has just chosen a route. 0 if there is no new route: either the player still has to choose one, or the
    /// target belongs to a march that has already begun.
    /// </summary>
    public int AgentId { get; init; }

    /// <summary>The last block of the route; null until the player has chosen one.</summary>
    public WorldWarSceneBlock? Block { get; init; }
}
