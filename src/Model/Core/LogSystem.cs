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

    private static readonly RunLog file = new("log");
    private static readonly RepeatedLines repeated = new();

    /// <summary>Told once about an upload: what went wrong, or the name of the uploaded file; two empty texts when there was nothing to send.</summary>
    public delegate void LogUploadCallback(string error, string logId);

    /// <summary>Something failed since the last upload, in this run or an earlier one.</summary>
    public static bool HasLogError => file.HasError;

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

    public static string GetLogPath => file.FilePath;

    public static string GetLastLogPath => file.LastFilePath;

    public static string GetErrorFlagPath => file.ErrorFlagPath;

    public static void InitLog()
    {
        file.Open();
        LogFileEnabled = true;
        file.Write($"============= Log Start {DateTime.Now.ToString(CultureInfo.InvariantCulture)}\n");
        LogFileEnabled = EssentialSelected;
        IsDetailed = DetailSelected;
    }

    /// <summary>The servers' settings may ask for details too, in this run only: the player's choice stays as it is.</summary>
    public static void AskForDetails(bool isWanted) => IsDetailed = isWanted || DetailSelected;

    /// <summary>The log of the last run and of this one.</summary>
    public static string GetLogContent() => file.ReadAll();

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
    public static void UploadLog(string address, LogUploadCallback callback, bool isAutomatic) =>
        file.Upload(address, Guid.NewGuid().ToString(), callback, isAutomatic);

    private static void Capture(LogLine line)
    {
        if (line.Level >= LogLevel.Error)
            file.RememberError();
        if (repeated.Filter(line) is var (level, text, stack))
            file.Write($"{NameOf(level)} {text}\n{stack}\n");
    }

    private static string NameOf(LogLevel level) => level == LogLevel.Info ? "Log" : level.ToString();
}
