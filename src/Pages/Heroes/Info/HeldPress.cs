namespace Hufu.Pages.Heroes;

/// <summary>Determines how fast items are used while the player holds a button: slowly at first, then faster.</summary>
public sealed class HeldPress
{
    private static readonly float[] intervals = [0.7f, 0.5f, 0.3f, 0.1f];

    private float waited;

    public bool IsHeld { get; set; }

    /// <summary>Number of items used during this press. The server doesn't know about them yet.</summary>
    public int Uses { get; private set; }

    /// <summary>Adds the time since the last call. Returns whether the button has been held long enough to use the next item.</summary>
    public bool IsDue(float seconds) => IsHeld && (waited += seconds) > intervals[Math.Min(Uses, intervals.Length - 1)];

    public void CountUse()
    {
        Uses++;
        waited = 0;
    }

    /// <summary>Ends the press, and returns how many items were used during it.</summary>
    public int Release()
    {
        var uses = Uses;
        IsHeld = false;
        Uses = 0;
        waited = 0;
        return uses;
    }
}
