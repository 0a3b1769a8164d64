namespace Hufu.Engine;

/// <summary>Keeps fingers away while something is on its way that they would disturb.</summary>
public interface ITouchGate
{
    /// <summary>The object can't be touched now; null stands for the world. A finger that is down there then does not click any more.</summary>
    bool IsClosedFor(Node? target);

    /// <summary>The object has its effect wherever it is tapped, and has only just come up: the tap was meant for what it covers.</summary>
    bool IsUnseen(Node target) => false;
}
