using System.Buffers.Binary;
using System.Numerics;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Hufu.LocalServer.Storage;

/// <summary>
/// The SQLite file in which the local servers save the game world (the realm). Each row contains one piece of the data, for example a guild or a
/// player's camp. While the file is open, no other program can use it. SQLite's errors are thrown as <see cref="RealmFileException"/>.
/// </summary>
internal sealed class RealmFile : IDisposable
{
    /// <summary>
    /// Version of the file format. Increase it only if older versions of the program would damage the file. New fields and new kinds of stored data
    /// don't need a new version.
    /// </summary>
    private const long Version = 1;

    private const string InMemory = ":memory:";

    /// <summary>
    /// SQL statement that writes the version number to the first page of the database file. Every transaction must contain this statement, so that
    /// the journal always contains a copy of the first page. The journal is a second file, to which SQLite first writes all changed pages. The first
    /// page also contains a random number that identifies the database file (see <see cref="Mark"/>). The game compares the random numbers in both
    /// files to check whether the journal belongs to the database file.
    /// </summary>
    private static readonly string writeHead = $"PRAGMA user_version = {Version}";

    private readonly string path;
    private readonly Action<Stream>? keepCopy;
    private readonly SqliteConnection database;
    private readonly Dictionary<string, SqliteCommand> commands = [];
    private FileStream? bytes;
    private bool isWriting;

    /// <param name="path">Path of the file. If this is null, the game world is only kept in memory and isn't saved.</param>
    /// <param name="keepCopy">Copies the given contents of the file. Called before the file is changed by a journal that perhaps doesn't belong to
    /// it.</param>
    public RealmFile(string? path, Action<Stream>? keepCopy = null)
    {
        this.path = path ?? InMemory;
        this.keepCopy = keepCopy;
        database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = this.path, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            Guarded(Open);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>SQLite's error codes.</summary>
    private enum Failure
    {
        Logic = 1,
        Busy = 5,
        Locked = 6,
        Corrupt = 11,
        Full = 13,
        NoDatabase = 26,
    }

    /// <summary>
    /// The file as it is on the disk, without the changes in its journal. The stream stays open until the database is closed: on Linux and macOS, a
    /// program loses its locks on a file as soon as any of its code closes the file.
    /// </summary>
    private FileStream Bytes => bytes ??= RealmJournal.OpenShared(path);

    public bool IsEmpty => Guarded(() => Ask("SELECT 1 FROM parts LIMIT 1")) == null;

    public (byte[]? Form, uint Due) Read(string kind, string owner) => Guarded(() =>
    {
        using var row = Command("SELECT form, due FROM parts WHERE kind = $0 AND owner = $1", kind, owner).ExecuteReader();
        return row.Read() ? ((byte[]?)row.GetValue(0), (uint)row.GetInt64(1)) : default;
    });

    public IReadOnlyList<string> OwnersOf(string kind) => Guarded(() =>
    {
        var owners = new List<string>();
        using var rows = Command("SELECT owner FROM parts WHERE kind = $0", kind).ExecuteReader();
        while (rows.Read())
            owners.Add(rows.GetString(0));
        return owners;
    });

    /// <summary>Returns which part of the realm's data must be updated next, and when. Null if nothing must be updated by the given time.</summary>
    public Appointment? NextDue(uint until) => Guarded(() =>
    {
        using var row = Command("SELECT kind, owner, due FROM parts WHERE due > 0 AND due <= $0 ORDER BY due, owner, kind LIMIT 1", until).ExecuteReader();
        return row.Read() ? new Appointment(row.GetString(0), row.GetString(1), (uint)row.GetInt64(2)) : (Appointment?)null;
    });

    public void Write(Appointment part, byte[] form) => Change(
        "INSERT INTO parts VALUES ($0, $1, $2, $3, $4) ON CONFLICT (kind, owner) DO UPDATE SET due = $2, sum = $3, form = $4",
        part.Kind, part.Owner, part.Due, Checksum(form), form);

    public void SetDue(Appointment part) => Change("UPDATE parts SET due = $2 WHERE kind = $0 AND owner = $1", part.Kind, part.Owner, part.Due);

    public void Delete(string kind, string owner) => Change("DELETE FROM parts WHERE kind = $0 AND owner = $1", kind, owner);

    /// <summary>Saves everything written since the last commit.</summary>
    public void Commit()
    {
        if (!isWriting)
            return;
        Guarded(Command("COMMIT").ExecuteNonQuery);
        isWriting = false;
    }

    public void RollBack()
    {
        isWriting = false;
        try
        {
            Command("ROLLBACK").ExecuteNonQuery();
        }
        catch (SqliteException)
        {
            // ROLLBACK fails if there is nothing to roll back.
        }
    }

    /// <summary>Limits how many pages the file can still grow by. Tests use this to simulate a full disk.</summary>
    public void LimitGrowth(int pages) => Ask($"PRAGMA max_page_count = {(long)Ask("PRAGMA page_count")! + pages}");

    public void Dispose()
    {
        foreach (var command in commands.Values)
            command.Dispose();
        database.Dispose();
        bytes?.Dispose();
    }

    private static long Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (var rest in bytes)
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    /// <summary>Opens the file. Writes nothing until it is clear that the file is intact and belongs to this program.</summary>
    private object? Open()
    {
        database.Open();

        // Turn off the merging of the journal until the checks below have passed. The journal is a second file with the latest changes. SQLite
        // normally merges it into the database file when the database is closed. If the journal belongs to another database, merging it would destroy
        // the data.
        MergeJournalOnClose(isEnabled: false);
        Ask("PRAGMA locking_mode = EXCLUSIVE");
        if (!IsJournalOurs())
            throw new RealmFileException(new RealmTrouble(RealmTroubleKind.Damaged, path));
        var version = (long)Ask("PRAGMA user_version")!;
        if (version > Version)
            throw new RealmFileException(new RealmTrouble(RealmTroubleKind.TooNew, path));
        var isNew = (long)Ask("SELECT count(*) FROM sqlite_schema")! == 0;
        if (!isNew && !IsSound())
            throw new RealmFileException(new RealmTrouble(RealmTroubleKind.Damaged, path));
        var isMarked = (long)Ask("PRAGMA application_id")! != 0;
        if (!isMarked && RealmJournal.Exists(path))
            keepCopy?.Invoke(Bytes);
        MergeJournalOnClose(isEnabled: true);
        if (path != InMemory)
            Mark();
        Ask("PRAGMA journal_mode = WAL");
        Ask("PRAGMA synchronous = FULL");
        return Ask($"""
            BEGIN EXCLUSIVE;
            CREATE TABLE IF NOT EXISTS parts (kind TEXT NOT NULL, owner TEXT NOT NULL, due INTEGER NOT NULL, sum INTEGER NOT NULL, form BLOB NOT NULL, UNIQUE (kind, owner));
            CREATE INDEX IF NOT EXISTS agenda ON parts (due, owner, kind) WHERE due > 0;
            {writeHead};
            COMMIT;
            """);
    }

    private void MergeJournalOnClose(bool isEnabled) =>
        raw.sqlite3_db_config(database.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, isEnabled ? 0 : 1, out _);

    /// <summary>
    /// Marks the database file with a new random number. SQLite copies this number into the journal, a second file with the latest changes. <see
    /// cref="IsJournalOurs"/> compares the numbers in both files to find out whether the files belong together. If there is still an old journal,
    /// this method first moves its changes into the database file.
    /// </summary>
    private void Mark()
    {
        if (Ask("PRAGMA journal_mode = DELETE") is not "delete")
            throw new RealmFileException(new RealmTrouble(RealmTroubleKind.Unwritable, path));
        Ask($"PRAGMA application_id = {RandomNumberGenerator.GetInt32(int.MaxValue)}");
    }

    /// <summary>
    /// Whether the journal next to the file belongs to this file. SQLite doesn't check this, and a wrong journal would destroy the data.
    /// </summary>
    private bool IsJournalOurs()
    {
        if (!RealmJournal.Exists(path))
            return true;
        if (new FileInfo(path).Length == 0)
            return false;

        // This query only serves to lock the file. Other programs then can't write to the file while the journal is compared with it.
        Ask("PRAGMA user_version");
        return RealmJournal.BelongsTo(Bytes);
    }

    /// <summary>Whether the file is intact. SQLite checks its own structures, and the checksums protect the contents.</summary>
    private bool IsSound()
    {
        if (Ask("PRAGMA integrity_check(1)") is not "ok")
            return false;
        using var rows = Command("SELECT sum, form FROM parts").ExecuteReader();
        while (rows.Read())
        {
            if (rows.GetValue(1) is not byte[] form || Checksum(form) != rows.GetInt64(0))
                return false;
        }
        return true;
    }

    private object? Ask(string sql)
    {
        using var command = new SqliteCommand(sql, database);
        return command.ExecuteScalar();
    }

    private void Change(string sql, params object[] values) => Guarded(() =>
    {
        if (!isWriting)
        {
            Command("BEGIN").ExecuteNonQuery();
            Command(writeHead).ExecuteNonQuery();
        }

        isWriting = true;
        return Command(sql, values).ExecuteNonQuery();
    });

    private SqliteCommand Command(string sql, params object[] values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            commands.Add(sql, command = new SqliteCommand(sql, database));
            for (var i = 0; i < values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
        }
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }

    private T Guarded<T>(Func<T> work)
    {
        try
        {
            return work();
        }
        catch (SqliteException fault)
        {
            var kind = (Failure)fault.SqliteErrorCode switch
            {
                Failure.Busy or Failure.Locked => RealmTroubleKind.InUse,
                Failure.Corrupt or Failure.NoDatabase or Failure.Logic => RealmTroubleKind.Damaged,
                Failure.Full => RealmTroubleKind.DiskFull,
                _ => RealmTroubleKind.Unwritable,
            };
            throw new RealmFileException(new RealmTrouble(kind, path), fault);
        }
    }
}
