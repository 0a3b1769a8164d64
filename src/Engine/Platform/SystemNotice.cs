namespace Hufu.Engine;

/// <summary>What the system tells the program about its own life.</summary>
public enum SystemNotice
{
    /// <summary>The program is about to end: last chance to store something.</summary>
    Quit,
    Paused,
    Resumed,
    FocusGained,
    FocusLost,
    LowMemory,
}
