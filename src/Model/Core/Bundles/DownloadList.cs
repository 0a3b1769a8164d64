using System.Globalization;

namespace Hufu.Game.Core;

/// <summary>
/// The updates that a content server offers. Each update is an archive that changes one version of the content to another. A version is identified by
/// the digest of its manifest.
/// </summary>
internal sealed class DownloadList
{
    private readonly List<Record> records = [];

    /// <summary>Parses lines of the form 'old version|new version|file name|size'.</summary>
    public DownloadList(string text)
    {
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            records.Add(ReadLine(line));
    }

    /// <summary>
    /// Returns the updates from the installed version to the newest version, in the order in which they must be installed. Stops before an update
    /// that leads back to an earlier version, to avoid an endless loop.
    /// </summary>
    /// <param name="digest">Digest of the installed version's manifest.</param>
    public List<Record> ResolveFiles(string digest)
    {
        var chain = new List<Record>();
        var seen = new HashSet<string> { digest };
        while (records.Find(record => record.From == digest && record.To != digest) is { } next && seen.Add(next.To))
        {
            chain.Add(next);
            digest = next.To;
        }

        return chain;
    }

    /// <summary>
    /// Returns the archive that completes the game if only a part of its content was installed. Returns null if the server doesn't offer such an
    /// archive.
    /// </summary>
    /// <param name="digest">Digest of the installed version's manifest.</param>
    public Record? ResolveFullPackageFile(string digest) => records.Find(record => record.From == digest && record.To == digest);

    private static Record ReadLine(string line)
    {
        if (line.Split('|', StringSplitOptions.TrimEntries) is not [var from, var to, var name, var size]
            || !long.TryParse(size, NumberStyles.None, CultureInfo.InvariantCulture, out var bytes))
        {
            throw new FormatException($"download list Error can not read '{line}'");
        }

        if (!IsFileName(name))
            throw new FormatException($"download list Error '{name}' is no file name");
        return new Record(from, to, name, bytes);
    }

    /// <summary>Returns whether a name that a server has sent is safe to use as a file name. It must not lead to another folder.</summary>
    internal static bool IsFileName(string name) =>
        name.Length > 0 && name[0] != '.' && name.IndexOfAny(['/', '\\', ':']) < 0 && name.IndexOfAny(Path.GetInvalidFileNameChars()) < 0;

    internal sealed record Record(string From, string To, string FileName, long Size);
}
