using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Writes the game's log to a file and keeps the file of the previous run. Both are uploaded to the log server when the player or the remote
/// configuration asks for it.
/// </summary>
public static class LogSystem
{
    public const string EssentialLogKey = "__ESSENTIAL_LOG_ENABLED__";
    public const string DetailLogKey = "__DETAIL_LOG_ENABLED__";

    private static readonly RunLog file = new("log");
    private static readonly RepeatedLines repeated = new();

    /// <summary>Called once at the end of an upload.</summary>
    /// <param name="error">What went wrong; empty on success.</param>
    /// <param name="logId">Name of the uploaded file; empty after an error or if there was nothing to send.</param>
    public delegate void LogUploadCallback(string error, string logId);

    /// <summary>Whether an error has occurred since the last upload, in this run or an earlier one.</summary>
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

    /// <summary>Whether the player wants a log to be written at all.</summary>
    public static bool EssentialSelected
    {
        get => Preferences.GetInt(EssentialLogKey, 1) == 1;
        set
        {
            Preferences.Set(EssentialLogKey, value ? 1 : 0);
            LogFileEnabled = value;
        }
    }

    /// <summary>Whether the player wants a detailed log, which also lists the content bundles that are loaded or updated.</summary>
    public static bool DetailSelected
    {
        get => Preferences.GetInt(DetailLogKey) == 1;
        set
        {
            Preferences.Set(DetailLogKey, value ? 1 : 0);
            IsDetailed = value;
        }
    }

    /// <summary>Whether to log details. Can be read from any thread.</summary>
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

    /// <summary>
    /// Turns the detailed log on if the remote configuration asks for it. This lasts for the current run and doesn't change the player's own setting.
    /// </summary>
    public static void AskForDetails(bool isWanted) => IsDetailed = isWanted || DetailSelected;

    /// <summary>Returns the logs of the previous run and of this one.</summary>
    public static string GetLogContent() => file.ReadAll();

    /// <summary>
    /// Creates the token that authenticates this client at the log server: the current time, and a digest of the time and the shared secret.
    /// </summary>
    public static string GenerateUploadToken()
    {
        var token = new byte[20];
        BinaryPrimitives.WriteUInt32BigEndian(token, (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        var secret = Encoding.ASCII.GetBytes(BuildConfig.Instance.LogUploadSecret);
        MD5.HashData([.. token.AsSpan(0, 4), .. secret], token.AsSpan(4));
        return Convert.ToBase64String(token);
    }

    /// <summary>Uploads the log. An automatic upload only takes place if an error has occurred.</summary>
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
