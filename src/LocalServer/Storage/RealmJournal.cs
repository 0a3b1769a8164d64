using System.Buffers.Binary;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// The second file in which SQLite keeps the latest commits until they are merged into the main file. SQLite uses any journal that it finds beside
/// the main file. This can be the wrong one: if the player replaces the main file with a copy, the journal of the replaced file stays behind.
/// </summary>
internal static class RealmJournal
{
    public const string Ending = "-wal";

    private const int HeadSize = 32;
    private const int FrameHeadSize = 24;

    /// <summary>
    /// Byte offset of the salt in the journal's header. The salt is a value of eight bytes that changes whenever the journal is used again from its
    /// beginning. Frames with a different salt are left over from an earlier use.
    /// </summary>
    private const int SaltInHead = 16;

    private const int SaltInFrame = 8;
    private const int SaltSize = 8;
    private const int PageSizeInHead = 8;

    /// <summary>
    /// Smallest page size that a journal can have. SQLite ignores a journal whose header contains a smaller number, for example because the header
    /// consists of zeros after a power failure.
    /// </summary>
    private const int SmallestPage = 512;

    // Byte offsets in the first page of a database file. The two numbers there show whether a journal belongs to the file.
    private const int ChangeCounter = 24;
    private const int Mark = 68;
    private const int IdentitySize = Mark + sizeof(uint);

    /// <summary>Whether there is a journal with any content.</summary>
    public static bool Exists(string path) => new FileInfo(path + Ending) is var journal && journal.Exists && journal.Length > 0;

    /// <summary>
    /// Whether the journal belongs to the file. Both must contain the same mark. Files of older versions have no mark; their journal must contain the
    /// next change after the file's last one. Returns false if this can't be determined.
    /// </summary>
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

        // Both files contain the same mark here. If it isn't 0, they belong together. If it is 0, an older version wrote them without a mark, so
        // compare their change counters instead. Older versions increase the counter only once between two starts of the servers, so the journal's
        // counter is one higher than the file's. Both are equal if a part of the journal has already been merged into the file.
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
