using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>A map that the player can drag and zoom. The scale of its node is the zoom factor.</summary>
public sealed class MapView : Component
{
    public const float SCALE_MAX = 4;

    /// <summary>Zoom above which names are drawn at a higher resolution.</summary>
    public const float SCALE_CHANGE_SPRITE = 1.2f;

    /// <summary>How much the zoom factor grows when two fingers move apart by one interface unit.</summary>
    private const float ZoomPerUnit = 0.005f;

    private bool isPinch;

    /// <summary>
    /// Returns the limits for the map's position at a given zoom factor: the smallest and the largest coordinates. With the default limits, the map
    /// always covers the whole screen.
    /// </summary>
    public Func<float, (Vector2 Least, Vector2 Most)> Room { get; set; } = static zoom => Around(new Vector2(Screen.Width, Screen.Height) / 2 * (zoom - 1));

    public (Vector2 Least, Vector2 Most) LongestStep { get; set; } = Around(new Vector2(120));

    public Action? Zoomed { get; set; }

    public float Zoom
    {
        get => Node.LocalScale.X;
        set
        {
            Node.LocalScale = new Vector3(Math.Clamp(value, 1, SCALE_MAX));
            Zoomed?.Invoke();
        }
    }

    /// <summary>Moves the map to a position, limited to the allowed range.</summary>
    public void ClampPosition(Vector3 position)
    {
        var (least, most) = Room(Zoom);
        Node.LocalPosition = new Vector3(Vector2.Clamp(position.AsVector2(), least, most), 0);
    }

    /// <summary>Changes the zoom. The point of the map under <paramref name="touch"/> stays where it is on the screen.</summary>
    /// <param name="length">Distance that two fingers moved apart; negative if they moved together.</param>
    public void Scale(float length, Vector2 touch)
    {
        var before = Zoom;
        var point = Node.Parent!.ToLocal(new Vector3(touch, 0));
        Zoom = before + length * ZoomPerUnit;
        ClampPosition(point - (point - Node.LocalPosition) * (Zoom / before));
    }

    /// <summary>Lets the player drag and zoom the map. Gestures that begin on a list or on another page are ignored.</summary>
    /// <param name="isHeld">While this returns true, the player can zoom the map, but not drag it.</param>
    public void FollowGestures(Following on, Func<bool>? isHeld = null)
    {
        var source = Gestures.All;
        source.Swipe += OnSwipe;
        source.PinchIn += OnPinchIn;
        source.PinchOut += OnPinchOut;
        source.PinchEnd += OnPinchEnd;
        on.AtEnd(() =>
        {
            source.Swipe -= OnSwipe;
            source.PinchIn -= OnPinchIn;
            source.PinchOut -= OnPinchOut;
            source.PinchEnd -= OnPinchEnd;
            isPinch = false;
        });

        void OnSwipe(Gesture swipe)
        {
            if (isPinch || swipe.DeltaTime <= float.Epsilon || !IsMeant(swipe) || isHeld?.Invoke() == true)
                return;
            var step = Vector2.Clamp(swipe.DeltaPosition * (Time.RealDelta / swipe.DeltaTime), LongestStep.Least, LongestStep.Most);
            ClampPosition(Node.LocalPosition + new Vector3(step, 0));
        }

        void OnPinchIn(Gesture pinch) => Pinch(pinch, -pinch.DeltaPinch);

        void OnPinchOut(Gesture pinch) => Pinch(pinch, pinch.DeltaPinch);

        void OnPinchEnd(Gesture pinch) => isPinch = false;
    }

    private static (Vector2 Least, Vector2 Most) Around(Vector2 reach) => (-reach, reach);

    private bool IsMeant(in Gesture gesture) =>
        gesture.StartWidget is not { } start
        || (start.GetInParents<MenuPanel>() == Node.GetInParents<MenuPanel>() && start.GetInParents<ScrollView>() == null);

    private void Pinch(in Gesture pinch, float length)
    {
        if (!IsMeant(pinch))
            return;
        isPinch = true;
        Scale(length, pinch.Position);
    }
}
