using System.Numerics;

namespace Hufu.Engine;

/// <summary>A component that follows the finger itself, whatever handlers the object's <see cref="Events"/> have.</summary>
internal interface ITouched
{
    /// <summary>Drags are its own and do not move the scroll view that it lies in.</summary>
    bool TakesDrags => false;

    /// <summary>Nobody hears of touches on the object.</summary>
    bool IsDeaf => false;

    void Pressed(Vector2 position)
    {
    }

    void Dragged(Vector2 position)
    {
    }

    /// <summary>The finger went up; a click when it is still over the object and has not scrolled a list meanwhile.</summary>
    void Released(bool isClick)
    {
    }

    void Hovered(bool isOver)
    {
    }
}
