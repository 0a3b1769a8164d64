using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>The current pose of a rider. Changes smoothly during a move, then returns to <see cref="Stance"/>.</summary>
internal sealed class RiderPose(Staging staging)
{
    private const int Turn = 6;
    private const float SettlingPerSecond = 4.5f;

    private readonly float[] now = [.. staging.Poses["rest"]];
    private readonly float[] start = [.. staging.Poses["rest"]];
    private Staging.Move? move;
    private float seconds;

    /// <summary>Name of the rider's pose while no move is played.</summary>
    public string Stance { get; set; } = "rest";

    /// <summary>Twist, bend and lean of the trunk in degrees.</summary>
    public Vector3 Trunk => new(now);

    public Vector3 Hand => new(now.AsSpan(3));

    public Quaternion Weapon => Turns.FromDegrees(new Vector3(now[Turn + 1], now[Turn], now[Turn + 2]));

    public float Grip => now[9];

    public float Rear => now[10];

    public float Look => now[11];

    /// <param name="after">Seconds until the move starts.</param>
    public void Play(string name, float after = 0)
    {
        Unwind();
        now.CopyTo(start, 0);
        move = staging.Moves[name];
        seconds = -after;
    }

    public void Advance(float step)
    {
        if (move == null)
        {
            Mix(now, staging.Poses[Stance], MathF.Min(1, SettlingPerSecond * step));
            return;
        }

        seconds += step;
        var keys = move.Keys;
        var to = 0;
        while (to < keys.Count - 1 && keys.GetKeyAtIndex(to) < seconds)
            to++;
        var (from, begin) = to == 0 ? (start, 0) : (staging.Poses[keys.GetValueAtIndex(to - 1)], keys.GetKeyAtIndex(to - 1));
        var share = Math.Clamp((seconds - begin) / (keys.GetKeyAtIndex(to) - begin), 0, 1);
        Mix(from, staging.Poses[keys.GetValueAtIndex(to)], Easing.InOutQuad.At(share));
        if (seconds < keys.GetKeyAtIndex(keys.Count - 1) || move.Stays)
            return;
        move = null;
        Unwind();
    }

    /// <summary>Removes full turns from the weapon's rotation. Otherwise, after a full swing, the weapon would turn all the way back.</summary>
    private void Unwind() => now[Turn] = MathF.IEEERemainder(now[Turn], 360);

    private void Mix(float[] from, float[] to, float share)
    {
        for (var i = 0; i < now.Length; i++)
            now[i] = float.Lerp(from[i], to[i], share);
    }
}
