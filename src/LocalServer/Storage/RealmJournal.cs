using System.Buffers.Binary;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// The second file in which SQLite keeps the latest commits until they are merged into the main file. If the player replaces the main file with a
/// copy, the old journal stays behind. SQLite would use this wrong journal.
/// </summary>
internal static class RealmJournal
{
    public const string Ending = "-wal";

    private const int HeadSize = 32;
    private const int FrameHeadSize = 24;

    /// <summary>
    /// Byte offset of the salt in the journal's header. The salt changes each time the journal is written from its beginning again. Frames with a
    /// different salt are out of date.
    /// </summary>
    private const int SaltInHead = 16;

    private const int SaltInFrame = 8;
    private const int SaltSize = 8;
    private const int PageSizeInHead = 8;

    /// <summary>Smallest page size that a journal can have. SQLite ignores a journal with a smaller number in its header.</summary>
    private const int SmallestPage = 512;

    // Byte offsets in the first page of a database file. The two numbers there show whether a journal belongs to the file.
    private const int ChangeCounter = 24;
    private const int Mark = 68;
    private const int IdentitySize = Mark + sizeof(uint);

    /// <summary>Whether there is a journal with any content.</summary>
    public static bool Exists(string path) => new FileInfo(path + Ending) is var journal && journal.Exists && journal.Length > 0;

    /// <summary>Whether the journal belongs to the file. False if this can't be determined.</summary>
    public static bool BelongsTo(string path)
    {
        using var file = OpenShared(path);
        var own = new byte[IdentitySize];
        if (file.ReadAtLeast(own, own.Length, throwOnEndOfStream: false) < own.Length)
            return false;
        using var journal = OpenShared(path + Ending);
        if (!TryReadFirstPage(journal, out var written))
            return true;
        if (written == null || ReadNumber(written, Mark) != ReadNumber(own, Mark))
            return false;

        // If the mark isn't 0, the files belong together, because both contain the same mark here. Files of older versions have no mark (0). Their
        // change counters differ by 1, or by 0 if a part of the journal has already been merged into the file.
        return ReadNumber(own, Mark) != 0 || ReadNumber(written, ChangeCounter) - ReadNumber(own, ChangeCounter) is 0 or 1;
    }

    /// <param name="journal">The journal.</param>
    /// <param name="page">The beginning of the file's first page as written in the journal; null if the journal changes only other pages.</param>
    /// <returns>False if the journal contains no changes.</returns>
    private static bool TryReadFirstPage(FileStream journal, out byte[]? page)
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

    private static FileStream OpenShared(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
}
