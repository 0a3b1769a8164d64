/*
 * Turns raw finger and wheel input into gesture events. Began, Moved and Ended keep a shared list
 * of the fingers on the screen, and Run compares their positions with the last reported ones to
 * raise swipes, held touches and pinches. Wheel raises its pinch directly, without touching that
 * list. Everything leaves through Raise, which serves All first and then World if no widget is
 * involved.
 */
using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Recognizes taps, swipes and pinches. <see cref="World"/> only reports gestures that didn't start on a widget; <see cref="All"/> reports all of
/// them.
/// </summary>
public static class Gestures
{
    /// <summary>
    /// Measured in a straight line from the starting point, not along the path; exactly 10 already
    /// counts.
    /// </summary>
    private const float SwipeStart = 10;

    /// <summary>One step of the mouse wheel counts as a pinch of this distance.</summary>
    private const float WheelPinch = 60;

    /// <summary>
    /// In the order of touching. A pinch reads the first and the last entry.
    /// </summary>
    private static readonly List<Finger> fingers = [];
    /// <summary>
    /// Finger distance at the last comparison, so that each pinch event carries only the change
    /// since then.
    /// </summary>
    private static float pinchDistance;
    private static Vector2 pinchStart;
    private static bool isPinching;

    private sealed class Finger
    {
        public required int Index { get; init; }

        public required Vector2 Start { get; init; }

        public required Node? Widget { get; init; }

        public required Vector2 Position { get; set; }

        /// <summary>
        /// Moves on only when a swipe is raised, so movement below the threshold accumulates
        /// instead of getting lost.
        /// </summary>
        public required Vector2 Reported { get; set; }

        public required double ReportTime { get; set; }

        /// <summary>
        /// Stays true until the finger is lifted, so a finger that returns to its start still
        /// causes no tap.
        /// </summary>
        public bool IsSwiping { get; set; }
    }

    public static GestureSource World { get; } = new();

    public static GestureSource All { get; } = new();

    /// <summary>Whether gesture events are raised.</summary>
    public static bool Enabled { get; set; } = true;

    public static int TouchCount => fingers.Count;

    internal static void Began(int index, Vector2 position, Node? widget)
    {
        var finger = new Finger
        {
            Index = index,
            Start = position,
            Position = position,
            Reported = position,
            ReportTime = Time.RealNow,
            Widget = widget,
        };
        fingers.Add(finger);
        if (fingers.Count == 2)
        {
            pinchDistance = Vector2.Distance(fingers[0].Position, fingers[1].Position);
            pinchStart = (fingers[0].Position + fingers[1].Position) / 2;
        }

        Report(GestureKind.TouchStart, finger);
    }

    internal static void Moved(int index, Vector2 position)
    {
        if (fingers.Find(finger => finger.Index == index) is { } finger)
            finger.Position = position;
    }

    /// <param name="isCancelled">Whether the system has cancelled the touch. It then never counts as a tap.</param>
    internal static void Ended(int index, Vector2 position, bool isCancelled)
    {
        if (fingers.Find(finger => finger.Index == index) is not { } finger)
            return;
        finger.Position = position;
        // Handles movement since the last frame first: a finger that jumps 12 units and lifts
        // before Run ends a swipe instead of tapping.
        Swipe(finger);
        if (isPinching)
        {
            isPinching = false;
            Raise(GestureKind.PinchEnd, Pinch(0));
        }

        if (finger.IsSwiping)
            Report(GestureKind.SwipeEnd, finger);
        else if (!isCancelled)
            Report(GestureKind.Tap, finger);
        Report(GestureKind.TouchUp, finger);
        // Removed only now, because Pinch reads the list and the events above still count this
        // finger.
        fingers.Remove(finger);
    }

    internal static void Wheel(float steps, Vector2 position, Node? widget)
    {
        // Poses as two fingers. For example, -2 steps give a PinchIn with a DeltaPinch of 120.
        var gesture = new Gesture(0, 2, position, position, Vector2.Zero, Time.RealDelta, Math.Abs(steps) * WheelPinch, widget);
        Raise(steps > 0 ? GestureKind.PinchOut : GestureKind.PinchIn, gesture);
        Raise(GestureKind.PinchEnd, gesture with { DeltaPinch = 0 });
    }

    /// <summary>Raises the events for all movements since the last frame.</summary>
    internal static void Run()
    {
        for (var i = 0; i < fingers.Count; i++)
        {
            var finger = fingers[i];
            Swipe(finger);
            Report(GestureKind.TouchDown, finger);
        }

        if (fingers.Count != 2)
            return;
        var distance = Vector2.Distance(fingers[0].Position, fingers[1].Position);
        // Going from 200 to 230 raises PinchOut with 30, back to 200 PinchIn with 30.
        var change = distance - pinchDistance;
        if (change == 0)
            return;
        pinchDistance = distance;
        isPinching = true;
        Raise(change > 0 ? GestureKind.PinchOut : GestureKind.PinchIn, Pinch(Math.Abs(change)));
    }

    private static void Swipe(Finger finger)
    {
        if (finger.Position == finger.Reported)
            return;
        if (!finger.IsSwiping)
        {
            // With moves to 6 and then 12 units from the start, the first raises nothing and the
            // second reports a delta of 12.
            if (Vector2.Distance(finger.Position, finger.Start) < SwipeStart)
                return;
            finger.IsSwiping = true;
            Report(GestureKind.SwipeStart, finger);
        }

        Report(GestureKind.Swipe, finger);
        finger.Reported = finger.Position;
        finger.ReportTime = Time.RealNow;
    }

    private static void Report(GestureKind kind, Finger finger)
    {
        // A finger that rested before moving reports the whole time since its last swipe, but
        // never less than one frame.
        var gesture = new Gesture(
            finger.Index,
            fingers.Count,
            finger.Start,
            finger.Position,
            finger.Position - finger.Reported,
            Math.Max(Time.RealDelta, (float)(Time.RealNow - finger.ReportTime)),
            0,
            finger.Widget.Alive());
        Raise(kind, gesture);
    }

    private static Gesture Pinch(float change)
    {
        var a = fingers[0];
        var b = fingers[^1];
        // One finger on a widget is enough to keep the pinch from World.
        return new Gesture(a.Index, fingers.Count, pinchStart, (a.Position + b.Position) / 2, Vector2.Zero, Time.RealDelta, change, a.Widget.Alive() ?? b.Widget.Alive());
    }

    private static void Raise(GestureKind kind, in Gesture gesture)
    {
        // Checked only here, so fingers are still tracked while events are off.
        if (!Enabled)
            return;
        All.Raise(kind, gesture);
        if (!gesture.BeganOnWidget)
            World.Raise(kind, gesture);
    }
}
