namespace Hufu.LocalServer;

public enum RealmTroubleKind
{
    /// <summary>The file is damaged. The next start renames it and begins a new realm.</summary>
    Damaged,

    /// <summary>The file was damaged and has been renamed. A new realm has begun.</summary>
    SetAside,

    /// <summary>A journal of another realm's file lay beside this realm's file. The journal was renamed and not used.</summary>
    JournalSetAside,

    /// <summary>Another program has the file open.</summary>
    InUse,

    /// <summary>The file was written by a later version of the game.</summary>
    TooNew,

    DiskFull,

    Unwritable,

    /// <summary>The file could not be created, so the realm is kept in memory only.</summary>
    NotSaved,

    /// <summary>The machine's clock is behind the realm's time. The realm continues from its own time.</summary>
    ClockWentBack,
}
