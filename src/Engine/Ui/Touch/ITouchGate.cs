namespace Hufu.Engine;

/// <summary>Blocks touches while they would disturb something, for example an animation.</summary>
public interface ITouchGate
{
    /// <summary>
    /// Whether the node can't be touched now. For the world, <paramref name="target"/> is null. If a finger is already on the node, lifting it
    /// doesn't cause a click.
    /// </summary>
    bool IsClosedFor(Node? target);

    /// <summary>
    /// Whether to ignore a tap because the node has just appeared and reacts to taps anywhere on the screen. The tap was meant for something below
    /// it.
    /// </summary>
    bool IsUnseen(Node target) => false;
}
