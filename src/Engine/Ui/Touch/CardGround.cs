using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The transparent background around a pop-up card or a highlight. A tap on it closes the card. If there is a visible button at that point, the
/// button is tapped as well.
/// </summary>
public sealed class CardGround : Component
{
    /// <summary>
    /// Returns the node from which a finger is lifted. Normally, this is the topmost node at the finger's position. But if the touch hit the
    /// background of a card and was passed on to a button behind it, returns that button, even if the background is still closing and covers it.
    /// </summary>
    internal static Node? Seen(Vector2 position, Node touched)
    {
        var top = HitTest.At(position);
        return top?.Get<CardGround>() != null && HitTest.Below<CardGround>(position) == touched ? touched : top;
    }

    /// <summary>
    /// Returns the node under the mouse. If this is the transparent background of a card and there is a button behind it, returns the button, so that
    /// it shows its hover state.
    /// </summary>
    internal static Node? PointedAt(Vector2 position)
    {
        var top = HitTest.At(position);
        return top?.Get<CardGround>() == null ? top : ButtonBelow(position) ?? top;
    }

    /// <summary>
    /// Handles a touch on the background. If there is a button behind it at this point, closes the card and returns the button, so that it gets the
    /// touch. Otherwise returns null.
    /// </summary>
    internal Node? GiveWay(Vector2 position)
    {
        if (ButtonBelow(position) is not { } button)
            return null;
        Events.Of(Node).RaiseClick();
        return button;
    }

    private static Node? ButtonBelow(Vector2 position) =>
        HitTest.Below<CardGround>(position) is { } thing && thing.GetInParents<Button>() != null && thing.GetInParents<Panel>() is not { IsInWorld: true } ? thing : null;
}
