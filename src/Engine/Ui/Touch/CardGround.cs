using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The transparent background around a pop-up card or a highlight. A tap on it closes the card. If there is a visible button at that point, the
/// button is tapped as well.
/// </summary>
public sealed class CardGround : Component
{
    /// <summary>
    /// Returns the topmost node at the position where a touch ends. If the background of a pop-up card covers the node on which the touch began,
    /// returns that node instead of the background.
    /// </summary>
    /// <param name="touched">The node on which the touch began.</param>
    internal static Node? Seen(Vector2 position, Node touched)
    {
        var top = HitTest.At(position);

        // When the player presses a button behind a card, the card closes. If the finger is lifted before the card has disappeared, the card's
        // background still covers the button. Ignore the background then, so that the button is clicked.
        var isCovered = top?.Get<CardGround>() != null && HitTest.Below<CardGround>(position) == touched;
        return isCovered ? touched : top;
    }

    /// <summary>
    /// Returns the node at the position of the mouse. This can be a button behind the transparent background of a card, because the player can click
    /// through this background.
    /// </summary>
    internal static Node? PointedAt(Vector2 position)
    {
        var top = HitTest.At(position);
        return top?.Get<CardGround>() == null ? top : ButtonBelow(position) ?? top;
    }

    /// <summary>
    /// Handles a touch on the background of a card. If there is a button behind the background, closes the card and returns the button, which then
    /// gets the touch. Otherwise returns null.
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
