namespace Hufu.Engine;

/// <summary>Notices from the operating system about the program's state.</summary>
public enum SystemNotice
{
    /// <summary>The program is about to end. This is the last chance to save data.</summary>
    Quit,
    Paused,
    Resumed,
    FocusGained,
    FocusLost,
    LowMemory,
}
