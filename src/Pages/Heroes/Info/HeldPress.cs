namespace Hufu.Pages.Heroes;

/// <summary>Times a long press that uses one item after another, slowly at first and then faster.</summary>
public sealed class HeldPress
{
    private static readonly float[] intervals = [0.7f, 0.5f, 0.3f, 0.1f];

    private float waited;

    public bool IsHeld { get; set; }

    /// <summary>Number of items used during this press. The server doesn't know about them yet.</summary>
    public int Uses { get; private set; }

    /// <summary>Adds the elapsed time. Returns true when the next item has to be used.</summary>
    public bool IsDue(float seconds) => IsHeld && (waited += seconds) > intervals[Math.Min(Uses, intervals.Length - 1)];

    public void CountUse()
    {
        Uses++;
        waited = 0;
    }

    /// <summary>Ends the press. Returns the number of items used.</summary>
    public int Release()
    {
        var uses = Uses;
        IsHeld = false;
        Uses = 0;
        waited = 0;
        return uses;
    }
}
