using System.Globalization;
using System.Runtime.Versioning;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// Opens the file in which the local servers save their game world (the realm). If the file is damaged, keeps it and creates a new one. If no file
/// can be created, the player can still play, but nothing is saved.
/// </summary>
internal static class RealmFiles
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <exception cref="RealmFileException">The realm exists but can't be opened now.</exception>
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

    /// <summary>Opens the file and makes it readable only for its owner, because it contains private messages.</summary>
    private static RealmFile OpenForOwner(string path, LocalWorldOptions options)
    {
        if (!OperatingSystem.IsWindows())
        {
            if (!File.Exists(path))
                CreateForOwner(path).Dispose();
            else if ((File.GetUnixFileMode(path) & ~Owner) != 0)
                TryKeepFromOthers(path);
        }

        return new RealmFile(path, file => KeepCopy(file, path, options));
    }

    private static FileStream CreateForOwner(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = Owner;
        return new FileStream(path, options);
    }

    private static void KeepCopy(Stream file, string path, LocalWorldOptions options)
    {
        var copy = FreeName(path, "copy", options.Time.GetLocalNow());
        try
        {
            using var to = CreateForOwner(copy);
            file.Position = 0;
            file.CopyTo(to);
        }
        catch (IOException)
        {
            File.Delete(copy);
            throw;
        }

        options.Trouble?.Invoke(new RealmTrouble(RealmTroubleKind.CopyKept, copy));
    }

    /// <summary>
    /// Tries to make the file inaccessible to other users of the machine. Errors are ignored, because the game also works without this.
    /// </summary>
    [UnsupportedOSPlatform("windows")]
    private static void TryKeepFromOthers(string path)
    {
        try
        {
            File.SetUnixFileMode(path, Owner);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
        }
    }

    private static RealmFile OpenOrReplace(string path, LocalWorldOptions options)
    {
        try
        {
            return OpenForOwner(path, options);
        }
        catch (RealmFileException fault) when (fault.Trouble.Kind == RealmTroubleKind.Damaged)
        {
            var aside = FreeName(path, "damaged", options.Time.GetLocalNow());
            if (RealmJournal.Exists(path))
            {
                // Perhaps only the journal is damaged. The journal is a second file in which SQLite keeps the latest changes. Move the journal away,
                // and try to open the realm's file without it.
                File.Move(path + RealmJournal.Ending, aside + RealmJournal.Ending);
                if (TryOpen(path) is { } file)
                {
                    options.Trouble?.Invoke(new RealmTrouble(RealmTroubleKind.JournalSetAside, aside + RealmJournal.Ending));
                    return file;
                }
            }
            File.Move(path, aside);
            options.Trouble?.Invoke(new RealmTrouble(RealmTroubleKind.SetAside, aside));
            return OpenForOwner(path, options);
        }
    }

    private static RealmFile? TryOpen(string path)
    {
        try
        {
            return new RealmFile(path);
        }
        catch (RealmFileException fault) when (fault.Trouble.Kind == RealmTroubleKind.Damaged)
        {
            return null;
        }
    }

    private static string FreeName(string path, string state, DateTimeOffset now) => Enumerable.Range(1, int.MaxValue)
        .Select(number => string.Create(CultureInfo.InvariantCulture, $"{path}.{state}-{now:yyyy-MM-dd}-{number}"))
        .First(name => !File.Exists(name) && !File.Exists(name + RealmJournal.Ending));
}
