namespace Hufu.LocalServer;

public enum RealmTroubleKind
{
    /// <summary>The file is damaged. The next start renames it and begins a new realm.</summary>
    Damaged,

    /// <summary>The file was damaged and has been renamed. A new realm has begun.</summary>
    SetAside,

    /// <summary>
    /// The realm was opened without the journal, a second file that stores the latest changes. The journal was damaged or belonged to another realm,
    /// and has been renamed.
    /// </summary>
    JournalSetAside,

    /// <summary>
    /// An older version of the game left a journal, whose changes were added to the realm. The journal may belong to another realm, so a copy of the
    /// file without these changes was kept.
    /// </summary>
    CopyKept,

    /// <summary>Another program has the realm's file open.</summary>
    InUse,

    /// <summary>The file was written by a later version of the game.</summary>
    TooNew,

    DiskFull,

    Unwritable,

    /// <summary>The realm's file could not be created. The player can play, but nothing is saved.</summary>
    NotSaved,

    /// <summary>
    /// The computer's clock was set back by a day or more since the game last ran. The game doesn't follow this change. The date in the game is now
    /// ahead of the computer's date.
    /// </summary>
    ClockWentBack,
}
