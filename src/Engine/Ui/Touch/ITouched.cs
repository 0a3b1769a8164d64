using System.Numerics;

namespace Hufu.Engine;

/// <summary>A component that handles touches itself, in addition to the handlers of the node's <see cref="Events"/>.</summary>
internal interface ITouched
{
    /// <summary>Whether the component handles drags, so that they don't move the scroll view around it.</summary>
    bool TakesDrags => false;

    /// <summary>
    /// If true, the handlers of the node's <see cref="Events"/> aren't called for touches. For example, a disabled button can't be clicked.
    /// </summary>
    bool IsDeaf => false;

    void Pressed(Vector2 position)
    {
    }

    void Dragged(Vector2 position)
    {
    }

    /// <summary>
    /// Called when the finger is lifted. It is a click if the finger is still over the node and hasn't scrolled a list in the meantime.
    /// </summary>
    void Released(bool isClick)
    {
    }

    void Hovered(bool isOver)
    {
    }
}
