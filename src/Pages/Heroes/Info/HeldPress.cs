namespace Hufu.Pages.Heroes;

/// <summary>The pace of a press that uses one item after the other: slow at first, then ever faster.</summary>
public sealed class HeldPress
{
    private static readonly float[] intervals = [0.7f, 0.5f, 0.3f, 0.1f];

    private float waited;

    public bool IsHeld { get; set; }

    /// <summary>The items that it has used, and of which the server knows nothing yet.</summary>
    public int Uses { get; private set; }

    /// <summary>Lets time pass; true when the next use is due.</summary>
    public bool IsDue(float seconds) => IsHeld && (waited += seconds) > intervals[Math.Min(Uses, intervals.Length - 1)];

    public void CountUse()
    {
        Uses++;
        waited = 0;
    }

    /// <summary>Ends the press and answers what it has used.</summary>
    public int Release()
    {
        var uses = Uses;
        IsHeld = false;
        Uses = 0;
        waited = 0;
        return uses;
    }
}
