namespace Hufu.Engine;

/// <summary>Blocks touches while they would disturb something, for example an animation.</summary>
public interface ITouchGate
{
    /// <summary>Whether touches on the node are blocked now. If this is the case when a finger is lifted from the node, there is no click.</summary>
    /// <param name="target">The touched node. Null if the finger touches the world and not the interface.</param>
    bool IsClosedFor(Node? target);

    /// <summary>
    /// Whether to ignore a tap because the node has just appeared and reacts to taps anywhere on the screen. The tap was meant for something below
    /// it.
    /// </summary>
    bool IsUnseen(Node target) => false;
}
