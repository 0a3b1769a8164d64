using System.Numerics;

namespace Hufu.Engine;

/// <summary>The ground around a card, which hides nothing. A tap on it puts the card away; a button that can be seen there has the tap, too.</summary>
public sealed class CardGround : Component
{
    /// <summary>The button below a point, for which the card goes at once; null where there is none.</summary>
    internal Node? GiveWay(Vector2 position)
    {
        if (HitTest.Below<CardGround>(position) is not { } button || button.Get<Button>() == null || button.GetInParents<Panel>() is { IsInWorld: true })
            return null;
        Events.Of(Node).RaiseClick();
        return button;
    }
}
