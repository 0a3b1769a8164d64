using System.Buffers.Binary;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// Checks whether a SQLite journal belongs to the database file next to it. The journal is a second file that contains the latest changes. SQLite
/// copies these changes into the database file later. If the player replaces the database file with a backup, the old journal may still be there.
/// SQLite must not copy its changes into the backup, because they would damage the backup.
/// </summary>
internal static class RealmJournal
{
    public const string Ending = "-wal";

    private const int HeadSize = 32;
    private const int FrameHeadSize = 24;

    /// <summary>
    /// Position of the salt in the journal's header, in bytes. The salt is a number that is also stored in each entry ("frame") of the journal. An
    /// entry is outdated if its salt differs from the salt in the header.
    /// </summary>
    private const int SaltInHead = 16;

    private const int SaltInFrame = 8;
    private const int SaltSize = 8;
    private const int PageSizeInHead = 8;

    /// <summary>Minimum page size of a SQLite database, in bytes. SQLite ignores a journal if the page size in its header is smaller.</summary>
    private const int SmallestPage = 512;

    // Byte offsets of two numbers in a database file. ChangeCounter is the offset of the number of changes to the file, which SQLite counts. Mark is
    // the offset of a random number that the game stores to identify the file.
    private const int ChangeCounter = 24;
    private const int Mark = 68;
    private const int IdentitySize = Mark + sizeof(uint);

    /// <summary>Whether there is a journal with any content.</summary>
    public static bool Exists(string path) => new FileInfo(path + Ending) is var journal && journal.Exists && journal.Length > 0;

    /// <summary>Returns whether the journal next to a database file belongs to this file. Also returns false if this can't be determined.</summary>
    /// <param name="file">The database file.</param>
    public static bool BelongsTo(FileStream file)
    {
        file.Position = 0;
        var own = new byte[IdentitySize];
        if (file.ReadAtLeast(own, own.Length, throwOnEndOfStream: false) < own.Length)
            return false;
        using var journal = OpenShared(file.Name + Ending);
        if (!HasChanges(journal, out var written))
            return true;
        if (written == null || ReadNumber(written, Mark) != ReadNumber(own, Mark))
            return false;
        var hasMark = ReadNumber(own, Mark) != 0;
        if (hasMark)
            return true;

        // Database files from older versions of the game contain no random number that identifies them. For such a file, the change counter shows
        // whether the journal belongs to it: the counter in the journal must be equal to the one in the file, or higher by 1. It can be higher
        // because SQLite writes a change to the journal first and copies it into the database file later.
        var difference = ReadNumber(written, ChangeCounter) - ReadNumber(own, ChangeCounter);
        return difference is 0 or 1;
    }

    /// <summary>Opens a file for reading while SQLite may have it open too.</summary>
    public static FileStream OpenShared(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    /// <summary>Returns whether the journal contains any changes.</summary>
    /// <param name="page">The beginning of the database's first page. Null if the journal doesn't contain this page.</param>
    private static bool HasChanges(FileStream journal, out byte[]? page)
    {
        page = null;
        var head = new byte[HeadSize];
        if (journal.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) < head.Length)
            return false;
        var pageSize = ReadNumber(head, PageSizeInHead);
        if (pageSize < SmallestPage)
            return false;
        var frame = new byte[FrameHeadSize + IdentitySize];
        var changes = false;
        for (long place = HeadSize; place + FrameHeadSize + pageSize <= journal.Length; place += FrameHeadSize + pageSize)
        {
            journal.Position = place;
            journal.ReadExactly(frame);
            if (!frame.AsSpan(SaltInFrame, SaltSize).SequenceEqual(head.AsSpan(SaltInHead, SaltSize)))
                break;
            changes = true;
            if (ReadNumber(frame, 0) != 1)
                continue;
            page = frame[FrameHeadSize..];
            break;
        }

        return changes;
    }

    private static uint ReadNumber(byte[] bytes, int place) => BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(place));
}
