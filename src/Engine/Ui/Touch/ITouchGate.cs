namespace Hufu.Engine;

/// <summary>Blocks touches while they would disturb something, for example an animation.</summary>
public interface ITouchGate
{
    /// <summary>Whether touches on the node are blocked now. A finger that is lifted while they are blocked causes no click.</summary>
    /// <param name="target">The touched node. Null if the finger touches the world and not the interface.</param>
    bool IsClosedFor(Node? target);

    /// <summary>
    /// Whether to ignore a tap on this node because the node has only just appeared. The player probably meant to tap what was there before.
    /// </summary>
    bool IsUnseen(Node target) => false;
}
