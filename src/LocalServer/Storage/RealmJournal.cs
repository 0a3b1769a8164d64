using System.Buffers.Binary;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// The second file in which SQLite keeps the latest commits, until they go into the file itself. SQLite takes any that lies there for
/// the file's own, also one that was left behind when the player put a copy in the file's place.
/// </summary>
internal static class RealmJournal
{
    public const string Ending = "-wal";

    private const int HeadSize = 32;
    private const int FrameHeadSize = 24;

    /// <summary>A frame repeats these eight bytes of the journal's head. Frames without them are left from an earlier use of the journal.</summary>
    private const int SaltInHead = 16;

    private const int SaltInFrame = 8;
    private const int SaltSize = 8;
    private const int PageSizeInHead = 8;

    /// <summary>SQLite ignores a journal that names a smaller page, such as the zeros that a power cut may leave.</summary>
    private const int SmallestPage = 512;

    // Where the first page of a file holds what identifies it.
    private const int ChangeCounter = 24;
    private const int Mark = 68;
    private const int IdentitySize = Mark + sizeof(uint);

    /// <summary>An empty journal has nothing to say.</summary>
    public static bool Exists(string path) => new FileInfo(path + Ending) is var journal && journal.Exists && journal.Length > 0;

    /// <summary>
    /// Both hold the same mark. Files of older programs have none: there the journal must follow the file's own last change.
    /// A journal that can't be told apart from another file's doesn't count as the file's own.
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

        // All commits between two starts of an older program count as one change, of which a part may be in the file already.
        return ReadNumber(own, Mark) != 0 || ReadNumber(written, ChangeCounter) - ReadNumber(own, ChangeCounter) is 0 or 1;
    }

    /// <param name="page">Null when the journal changes other pages only.</param>
    /// <returns>False when the journal changes nothing.</returns>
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
