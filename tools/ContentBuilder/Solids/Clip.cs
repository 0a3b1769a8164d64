namespace Hufu.ContentBuilder.Solids;

/// <summary>A movement in a figure's numbering of frames: a picture every few frames, from first to last.</summary>
/// <param name="Names">All names that the game plays it by.</param>
/// <param name="Seen">Which frames of the movement there are pictures of, at even distances.</param>
public sealed record Clip(string[] Names, Move Move, int First, int Last, int Seen)
{
    /// <summary>What soldiers do, at 30 frames a second. Walking shows the steps of running, slower.</summary>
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

    /// <summary>How far the movement is in a picture. What repeats begins anew after the last, a fall ends with it.</summary>
    public float Phase(int seen) => Move == Move.Dead ? (seen + 1f) / Seen : seen / (float)Seen;
}
