using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>The time that the player has to act himself before the guide does it for him. While he moves the mouse it doesn't pass.</summary>
/// <param name="seconds">So long it lasts if he does nothing.</param>
internal sealed class PlayerPause(double seconds)
{
    /// <summary>So long his hand must rest after it has moved.</summary>
    private const double SecondsOfRest = 1.5;

    /// <summary>No hand rests quite still.</summary>
    private const float Tremble = 12;

    private double end = Time.RealNow + seconds;
    private Vector2 mouse = UiInput.Mouse ?? default;

    /// <summary>Has to be asked in each frame.</summary>
    public bool IsOver
    {
        get
        {
            if (UiInput.Mouse is { } now && Vector2.Distance(now, mouse) > Tremble)
            {
                mouse = now;
                end = Math.Max(end, Time.RealNow + SecondsOfRest);
            }

            return Time.RealNow >= end;
        }
    }
}
