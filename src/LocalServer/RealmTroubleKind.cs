namespace Hufu.LocalServer;

public enum RealmTroubleKind
{
    /// <summary>The file is damaged. The next start renames it and begins a new realm.</summary>
    Damaged,

    /// <summary>The file was damaged and has been renamed. A new realm has begun.</summary>
    SetAside,

    /// <summary>
    /// The journal beside the realm's file belonged to another file, for example because the player has replaced the realm's file with a copy. The
    /// journal was renamed, and its changes were not used.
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
