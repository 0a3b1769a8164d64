using System.Globalization;

namespace Hufu.LocalServer.Storage;

/// <summary>Finds a way to play when the realm's file is not as it should be, without ever losing what is in it.</summary>
internal static class RealmFiles
{
    /// <summary>SQLite keeps the latest commits in a second file of this ending.</summary>
    private const string Journal = "-wal";

    /// <exception cref="RealmFileException">There is a realm, and it can't be played now.</exception>
    public static RealmFile Open(LocalWorldOptions options)
    {
        if (options.RealmFile is not { } path)
            return new RealmFile(null);
        var isThere = File.Exists(path) && new FileInfo(path).Length > 0;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            return OpenOrReplace(path, options);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException || fault is RealmFileException { Trouble.Kind: RealmTroubleKind.Unwritable or RealmTroubleKind.DiskFull })
        {
            if (isThere)
                throw fault as RealmFileException ?? new RealmFileException(new RealmTrouble(RealmTroubleKind.Unwritable, path), fault);
            options.Trouble?.Invoke(new RealmTrouble(RealmTroubleKind.NotSaved, path));
            return new RealmFile(null);
        }
    }

    private static RealmFile OpenOrReplace(string path, LocalWorldOptions options)
    {
        try
        {
            return new RealmFile(path);
        }
        catch (RealmFileException fault) when (fault.Trouble.Kind == RealmTroubleKind.Damaged)
        {
            var aside = FreeName(path, options.Time.GetLocalNow());
            if (File.Exists(path + Journal))
                File.Move(path + Journal, aside + Journal);
            File.Move(path, aside);
            options.Trouble?.Invoke(new RealmTrouble(RealmTroubleKind.SetAside, aside));
            return new RealmFile(path);
        }
    }

    private static string FreeName(string path, DateTimeOffset now) => Enumerable.Range(1, int.MaxValue)
        .Select(number => string.Create(CultureInfo.InvariantCulture, $"{path}.damaged-{now:yyyy-MM-dd}-{number}"))
        .First(name => !File.Exists(name) && !File.Exists(name + Journal));
}
