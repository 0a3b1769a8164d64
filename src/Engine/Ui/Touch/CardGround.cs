using System.Numerics;

namespace Hufu.Engine;

/// <summary>The ground around a card or a light, which hides nothing. A tap on it puts that away; a button that can be seen there has the tap, too.</summary>
public sealed class CardGround : Component
{
    /// <summary>What the player lets go of at a point. Ground that has given way to what he touched may still be about to leave.</summary>
    internal static Node? Seen(Vector2 position, Node touched)
    {
        var top = HitTest.At(position);
        return top?.Get<CardGround>() != null && HitTest.Below<CardGround>(position) == touched ? touched : top;
    }

    /// <summary>What the mouse points at: through the ground, a button shows that it can be pressed.</summary>
    internal static Node? PointedAt(Vector2 position)
    {
        var top = HitTest.At(position);
        return top?.Get<CardGround>() == null ? top : ButtonBelow(position) ?? top;
    }

    /// <summary>The button below a point, for which the card goes at once; null where there is none.</summary>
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
