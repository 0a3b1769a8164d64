/*
 * Each public method gets a tween of its own kind from Begin, sets both ends of its range and
 * passes it to Start, which applies the timing and callback and sets it going. Callers can choose
 * the easing only for positions; transparency and size use InOutQuad.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <content>Animates the position, transparency and size of widgets. A new animation replaces a running one of the same kind.</content>
public static partial class MenuHelper
{
    public static void AddTweenPostion(
        Node obj, float duration, Vector3 from, Vector3 to, float delay = 0, Action? callback = null, Easing methodType = Easing.InOutQuad)
    {
        // Begin receives only the target, so the starting value has to be set separately, before
        // Start runs the tween.
        var tween = PositionTween.Begin(obj, duration, to);
        (tween.From, tween.To) = (from, to);
        Start(tween, delay, callback, methodType);
    }

    public static void AddTweenAlpha(Node obj, float duration, float from, float to, float delay = 0, Action? callback = null)
    {
        var tween = AlphaTween.Begin(obj, duration, to);
        (tween.From, tween.To) = (from, to);
        Start(tween, delay, callback, Easing.InOutQuad);
    }

    public static void AddTweenScale(Node obj, float duration, Vector3 from, Vector3 to, float delay = 0, Action? callback = null)
    {
        var tween = ScaleTween.Begin(obj, duration, to);
        (tween.From, tween.To) = (from, to);
        Start(tween, delay, callback, Easing.InOutQuad);
    }

    /// <summary>
    /// Expects From and To to be set already, because it ends by restarting the tween.
    /// </summary>
    private static void Start(WidgetTween tween, float delay, Action? callback, Easing easing)
    {
        tween.Delay = delay;
        tween.Easing = easing;
        if (callback != null)
            tween.Finished.Add(callback);
        // Comes last so that the run begins with the delay, easing and callback in place.
        tween.Restart();
    }
}
