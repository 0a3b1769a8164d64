namespace Hufu.Engine;

/// <summary>Blocks touches while they would disturb something, for example an animation.</summary>
public interface ITouchGate
{
    /// <summary>Whether the node can't be touched now. Null means the world. A finger that is already on the node no longer causes a click.</summary>
    bool IsClosedFor(Node? target);

    /// <summary>Whether the node has just appeared and reacts to taps anywhere on the screen. A tap was then meant for what it covers.</summary>
    bool IsUnseen(Node target) => false;
}
