namespace Hufu.LocalServer;

public enum RealmTroubleKind
{
    /// <summary>The file is damaged. The next start renames it and begins a new realm.</summary>
    Damaged,

    /// <summary>The file was damaged and has been renamed. A new realm has begun.</summary>
    SetAside,

    /// <summary>
    /// The journal, a second file with the latest changes, was damaged or didn't belong to the realm's file. The journal was renamed, and the realm
    /// was opened without these changes. This can happen after the player has replaced the realm's file with a copy.
    /// </summary>
    JournalSetAside,

    /// <summary>Another program has the realm's file open.</summary>
    InUse,

    /// <summary>The file was written by a later version of the game.</summary>
    TooNew,

    DiskFull,

    Unwritable,

    /// <summary>The realm's file could not be created. The player can play, but nothing is saved.</summary>
    NotSaved,

    /// <summary>
    /// The machine's clock has gone back since the servers last ran. Time in the realm (the stored game world) continues from where it stopped.
    /// </summary>
    ClockWentBack,
}
