/*
 * Builds zip archives that lead from one content version to the next and serves them over HTTP.
 * Answer gets a platform's archives from Offers, which packs them on the first request and keeps
 * them for later ones. It then returns the list or passes one archive to Send, which handles
 * cached copies and resumed downloads. The archives of all platforms share one temporary folder,
 * created with the first pack and deleted by Dispose. The lock guards both this folder and the
 * kept lists.
 */
using System.Globalization;
using System.Text;

namespace Hufu.LocalServer.Web;

/// <summary>
/// Offers updates from each content version to the next, for every platform. Can also offer the oldest version as a full package, for programs that
/// were installed without content.
/// </summary>
internal sealed class Updates(LocalWorldOptions options, Interference interference) : IDisposable
{
    private const string ListName = "downloads.txt";

    private static readonly string[] platforms = ["Linux", "Windows", "OSX"];

    private readonly Lock gate = new();
    private readonly Dictionary<string, List<Archive>> offers = [];
    private string? folder;

    public bool IsEmpty => options.ContentVersions.Count == 0;

    /// <summary>Answers a request for the list of a platform's updates, or for one of the updates.</summary>
    /// <param name="path">The platform and the file name.</param>
    public WebResponse Answer(WebRequest request, string[] path)
    {
        // The platform is checked before Offers runs, because Offers packs and stores archives for
        // whatever name it gets.
        if (path is not [var platform, var file] || !platforms.Contains(platform))
            return WebResponse.Fail(404);
        var archives = Offers(platform);
        if (file == ListName)
            return WebResponse.Text(archives.Aggregate(new StringBuilder(), (list, archive) => list.Append(CultureInfo.InvariantCulture, $"{archive.From}|{archive.To}|{archive.Name}|{archive.Size}\n")).ToString());
        return archives.Find(archive => archive.Name == file) is { } found ? Send(request, found) : WebResponse.Fail(404);
    }

    public void Dispose()
    {
        lock (gate)
        {
            // The folder is null if nothing was packed or it was already deleted, so there is
            // nothing to remove then.
            if (folder != null)
                Directory.Delete(folder, recursive: true);
            folder = null;
        }
    }

    private WebResponse Send(WebRequest request, Archive archive)
    {
        var tag = $"\"{archive.To}-{archive.Size}\"";
        var headers = $"ETag: {tag}\r\nAccept-Ranges: bytes\r\n";
        if (request.Header("If-None-Match") == tag)
            return WebResponse.Fail(304) with { Headers = headers };
        // A partial file with a different tag can't be continued, so it is sent again from 0. A
        // missing range or one without a start, such as "bytes=-500", also gives 0.
        var start = interference.IgnoresRanges || request.Header("If-Range") is { } known && known != tag ? 0 : FindStart(request.Header("Range"));
        // For an archive of 1000 bytes, "bytes=1000-" leaves nothing to send and gets 416, while
        // "bytes=400-" gets 206 with "bytes 400-999/1000" and 600 bytes.
        if (start >= archive.Size)
            return WebResponse.Fail(416) with { Headers = string.Create(CultureInfo.InvariantCulture, $"Content-Range: bytes */{archive.Size}\r\n") };
        if (start > 0)
            headers += string.Create(CultureInfo.InvariantCulture, $"Content-Range: bytes {start}-{archive.Size - 1}/{archive.Size}\r\n");
        return new WebResponse(start > 0 ? 206 : 200, "application/zip", () => File.OpenRead(archive.Path), start, archive.Size - start)
        {
            Headers = headers,
            BreakAfter = interference.BreakDownloadsAfter,
        };
    }

    /// <summary>Returns where a requested range begins. Its end is ignored, because clients always request the rest of the file.</summary>
    private static long FindStart(string? range) =>
        range?.StartsWith("bytes=", StringComparison.Ordinal) == true && long.TryParse(range["bytes=".Length..].Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var start) ? start : 0;

    private List<Archive> Offers(string platform)
    {
        // Packing happens inside the lock, so simultaneous first requests wait for one pack
        // instead of writing the same files twice.
        lock (gate)
        {
            if (!offers.TryGetValue(platform, out var archives))
                offers.Add(platform, archives = Pack(platform));
            return archives;
        }
    }

    private List<Archive> Pack(string platform)
    {
        folder ??= Directory.CreateTempSubdirectory("hufu-updates-").FullName;
        var versions = options.ContentVersions.Select(version => new ContentVersion(version)).ToArray();
        var archives = new List<Archive>();
        if (options.OffersFullPackage && versions.Length > 0)
            archives.Add(Pack(platform, versions[0], null, "full_1.zip"));
        // Each version is paired with the one before it, so the order of ContentVersions decides
        // the updates. Three versions give update_2.zip and update_3.zip; a single version gives
        // no update.
        for (var i = 1; i < versions.Length; i++)
            archives.Add(Pack(platform, versions[i], versions[i - 1], string.Create(CultureInfo.InvariantCulture, $"update_{i + 1}.zip")));
        return archives;
    }

    private Archive Pack(string platform, ContentVersion version, ContentVersion? older, string name)
    {
        // Archive names repeat across platforms, so the prefix keeps them apart in the shared
        // folder. The calling overload has already created that folder.
        var path = Path.Combine(folder!, $"{platform}-{name}");
        version.Pack(path, platform, older);
        // Without an older version both digests are the same, so the list shows the full package
        // with equal From and To.
        return new Archive((older ?? version).Digest, version.Digest, name, path, new FileInfo(path).Length);
    }

    private sealed record Archive(string From, string To, string Name, string Path, long Size);
}
