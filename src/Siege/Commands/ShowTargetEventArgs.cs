namespace Hufu.SiegeField;

/// <summary>Where a route ends, and whose it is.</summary>
public sealed class ShowTargetEventArgs : EventArgs
{
    /// <summary>0 when the route has been ordered already.</summary>
    public int AgentId { get; init; }

    /// <summary>Null while the player has yet to pick it.</summary>
    public WorldWarSceneBlock? Block { get; init; }
}
