namespace Hufu.ContentBuilder.Solids;

/// <summary>An animation of a soldier. It consists of a few pictures. Each picture is shown for several frames.</summary>
/// <param name="Names">The names of the animation. The game can use any of them to play it.</param>
/// <param name="First">Number of the first frame.</param>
/// <param name="Last">Number of the last frame.</param>
/// <param name="Seen">Number of pictures in the animation. Each of them is drawn once for every direction in which the soldier can look.</param>
public sealed record Clip(string[] Names, Move Move, int First, int Last, int Seen)
{
    /// <summary>The animations of soldiers, with 30 frames per second. Walking uses the same poses as running, but is slower.</summary>
    public static readonly Clip[] Soldier =
    [
        new(["idle1", "idle", "stand1"], Move.Idle, 1, 32, 3),
        new(["run1", "runq1"], Move.Run, 41, 58, 6),
        new(["walk1"], Move.Run, 61, 90, 6),
        new(["attack1"], Move.Attack, 101, 132, 8),
        new(["attack2"], Move.Sweep, 141, 172, 6),
        new(["dead1", "dead2"], Move.Dead, 181, 196, 4),
        new(["ready1", "ready2"], Move.Cheer, 201, 224, 4),
        new(["rune1"], Move.Rout, 231, 242, 4),
    ];

    public int Frame(int seen) => First + seen * (Last - First + 1) / Seen;

    /// <summary>Returns how much of the animation is over when a picture is shown, from 0 (start) to 1 (end).</summary>
    /// <param name="seen">Index of the picture in the animation.</param>
    public float Phase(int seen)
    {
        // The last picture of a death must show the end of the animation, where the soldier lies on the ground.
        if (Move == Move.Dead)
            return (seen + 1f) / Seen;
        return seen / (float)Seen;
    }
}
