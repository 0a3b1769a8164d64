namespace Hufu.SiegeField;

/// <summary>The end of a route, and the force that will take it.</summary>
public sealed class ShowTargetEventArgs : EventArgs
{
    /// <summary>0 if the route has already been ordered.</summary>
    public int AgentId { get; init; }

    /// <summary>Null until the player has chosen a block.</summary>
    public WorldWarSceneBlock? Block { get; init; }
}
