namespace Hufu.ContentBuilder.Solids;

/// <summary>An animation of a figure, with its range of frame numbers. Only some of the frames have pictures.</summary>
/// <param name="Names">All names by which the game plays the animation.</param>
/// <param name="Seen">Number of pictures, which are spread evenly over the frames.</param>
public sealed record Clip(string[] Names, Move Move, int First, int Last, int Seen)
{
    /// <summary>The animations of soldiers at 30 frames per second. Walking shows the same steps as running, but slower.</summary>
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

    /// <summary>
    /// Returns how far the animation is in a picture, from 0 to 1. Repeating animations start again after the last picture; a fall ends with it.
    /// </summary>
    public float Phase(int seen) => Move == Move.Dead ? (seen + 1f) / Seen : seen / (float)Seen;
}
