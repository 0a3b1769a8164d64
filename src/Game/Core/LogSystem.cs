using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Copies the log into a file, keeps the file of the run before, remembers across runs that something failed, and sends both
/// files to the log server when the player or the server's settings ask for it.
/// </summary>
public static class LogSystem
{
    public const string EssentialLogKey = "__ESSENTIAL_LOG_ENABLED__";
    public const string DetailLogKey = "__DETAIL_LOG_ENABLED__";

    private const double UploadTimeout = 20;

    private static readonly Lock writeLock = new();
    private static StreamWriter? writer;
    private static volatile bool hasLogError;

    /// <summary>Told once about an upload: what went wrong, or the name of the uploaded file; two empty texts when there was nothing to send.</summary>
    public delegate void LogUploadCallback(string error, string logId);

    /// <summary>Something failed since the last upload, in this run or an earlier one.</summary>
    public static bool HasLogError => hasLogError;

    public static bool LogFileEnabled
    {
        get;
        set
        {
            if (field == value)
                return;
            if (!value)
                Log.Info("Log File Disabled");
            Log.Written -= Capture;
            if (value)
                Log.Written += Capture;
            field = value;
            if (value)
                Log.Info("Log File Enabled");
        }
    }

    /// <summary>The player's choice whether a log is written at all.</summary>
    public static bool EssentialSelected
    {
        get => Preferences.GetInt(EssentialLogKey, 1) == 1;
        set
        {
            Preferences.Set(EssentialLogKey, value ? 1 : 0);
            LogFileEnabled = value;
        }
    }

    /// <summary>The player's choice whether connections and bundles write down every step.</summary>
    public static bool DetailSelected
    {
        get => Preferences.GetInt(DetailLogKey) == 1;
        set
        {
            Preferences.Set(DetailLogKey, value ? 1 : 0);
            IsDetailed = value;
        }
    }

    /// <summary>Asked by whoever has details to log, from any thread.</summary>
    public static bool IsDetailed { get; private set; }

    public static string GetLogPath => Path.Combine(Machine.DataFolder, "log.txt");

    public static string GetLastLogPath => Path.Combine(Machine.DataFolder, "last_log.txt");

    public static string GetErrorFlagPath => Path.Combine(Machine.DataFolder, "has_log_error");

    public static void InitLog()
    {
        Close();
        try
        {
            Directory.CreateDirectory(Machine.DataFolder);
            if (File.Exists(GetLogPath))
                File.Move(GetLogPath, GetLastLogPath, overwrite: true);
            writer = new StreamWriter(new FileStream(GetLogPath, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }

        LogFileEnabled = true;
        hasLogError = File.Exists(GetErrorFlagPath);
        Write($"============= Log Start {DateTime.Now.ToString(CultureInfo.InvariantCulture)}\n");
        GameApp.OnQuit -= Close;
        GameApp.OnQuit += Close;
        LogFileEnabled = EssentialSelected;
        IsDetailed = DetailSelected;
    }

    /// <summary>The log of the last run and of this one.</summary>
    public static string GetLogContent()
    {
        lock (writeLock)
            return string.Join('\n', new[] { GetLastLogPath, GetLogPath }.Where(File.Exists).Select(ReadShared));
    }

    /// <summary>What the log server knows its clients by: the time and a digest of it with the shared secret.</summary>
    public static string GenerateUploadToken()
    {
        var token = new byte[20];
        BinaryPrimitives.WriteUInt32BigEndian(token, (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        var secret = Encoding.ASCII.GetBytes(BuildConfig.Instance.LogUploadSecret);
        MD5.HashData([.. token.AsSpan(0, 4), .. secret], token.AsSpan(4));
        return Convert.ToBase64String(token);
    }

    /// <summary>Sends the log. An automatic upload has nothing to do while nothing has failed.</summary>
    public static void UploadLog(string address, LogUploadCallback callback, bool isAutomatic)
    {
        if (isAutomatic && !HasLogError)
            callback("", "");
        else
            GameApp.StartCoroutine(Upload(address, callback, isAutomatic));
    }

    private static IEnumerator<Wait> Upload(string address, LogUploadCallback callback, bool isAutomatic)
    {
        var logId = Guid.NewGuid().ToString();
        var form = new WebForm()
            .Add("uploadfile", Encoding.UTF8.GetBytes(GetLogContent()), $"{logId}.txt", "text/plain")
            .Add("autoUpload", isAutomatic ? "true" : "false");
        var request = WebRequest.Post(address, form);
        request.Headers["Token"] = GenerateUploadToken();
        request.TimeoutSeconds = UploadTimeout;
        yield return Wait.For(request.Send());
        if (request is { Succeeded: true, Status: 200 })
        {
            File.Delete(GetErrorFlagPath);
            hasLogError = false;
            callback("", logId);
            yield break;
        }

        callback(request.Status == 0 ? request.Error! : request.Status.ToString(CultureInfo.InvariantCulture), "");
    }

    private static void Capture(LogLine line)
    {
        if (line.Level >= LogLevel.Error && !hasLogError)
            RememberError();
        Write($"{NameOf(line.Level)} {line.Text}\n{line.Stack}\n");
    }

    private static void RememberError()
    {
        hasLogError = true;
        try
        {
            File.WriteAllBytes(GetErrorFlagPath, []);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Write($"Warning The error can't be remembered: {fault.Message}\n\n");
        }
    }

    /// <summary>A full disk must not take the game with it: the line is lost.</summary>
    private static void Write(string text)
    {
        lock (writeLock)
        {
            try
            {
                writer?.Write(text);
            }
            catch (IOException)
            {
                writer = null;
            }
        }
    }

    private static void Close()
    {
        lock (writeLock)
        {
            writer?.Dispose();
            writer = null;
        }
    }

    private static string ReadShared(string path)
    {
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    private static string NameOf(LogLevel level) => level == LogLevel.Info ? "Log" : level.ToString();
}
