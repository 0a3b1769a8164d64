namespace Hufu.LocalServer;

/// <summary>What can be wrong with the realm's file.</summary>
public enum RealmTroubleKind
{
    /// <summary>It is damaged; the next start sets it aside.</summary>
    Damaged,

    /// <summary>It was damaged and has been put out of the way; a new realm has begun.</summary>
    SetAside,

    /// <summary>Where it lies were the latest commits of another file, which have been put out of the way.</summary>
    JournalSetAside,

    /// <summary>Another program has it open.</summary>
    InUse,

    /// <summary>A later version of the game wrote it.</summary>
    TooNew,

    DiskFull,

    Unwritable,

    /// <summary>It could not be made, so the realm lives in memory.</summary>
    NotSaved,

    /// <summary>The realm was further on than the machine's clock, and goes on from there.</summary>
    ClockWentBack,
}
