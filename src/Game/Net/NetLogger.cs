using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Net;

/// <summary>
/// The log of the connections, apart from the general one: this run, the run before, and a mark when something went wrong.
/// Its level comes from the remote configuration, so a player's game can be told to trace every frame. Nothing that fails here
/// disturbs the network.
/// </summary>
public static class NetLogger
{
    private const int WarningLevel = 2;
    private const int ShortestTimeout = 20;
    private const int ShortestInterval = 5;

    private static readonly Lock access = new();
    private static StreamWriter? writer;
    private static bool hasError;

    /// <summary>0 writes errors, 2 warnings as well, 3 and above everything; below 0 nothing is written.</summary>
    public static int Level { get; set; }

    internal static bool IsTracing => Level > WarningLevel;

    private static string LogPath => Path.Combine(Machine.DataFolder, "net_log.txt");

    private static string LastLogPath => Path.Combine(Machine.DataFolder, "last_net_log.txt");

    private static string ErrorFlagPath => Path.Combine(Machine.DataFolder, "has_net_log_error");

    /// <summary>Moves the log of the last run aside and opens a new one, until the game quits.</summary>
    public static void Initialize()
    {
        Quietly(() =>
        {
            Directory.CreateDirectory(Machine.DataFolder);
            if (File.Exists(LogPath))
                File.Move(LogPath, LastLogPath, overwrite: true);
            hasError = File.Exists(ErrorFlagPath);
            Open();
        });
        GameApp.OnQuit += Close;
    }

    /// <summary>Takes level and heartbeat times from the remote configuration.</summary>
    /// <param name="read">Gives the number under a key, or the fallback.</param>
    public static void LoadRemoteConfig(Func<string, int, int> read)
    {
        Level = read("Network.LogLevel", 0);
        ConnectionKeeper.HeartBeatMaxDelay = AtLeast(ShortestTimeout, "HeartBeatTimeout", read("Network.HeartBeatTimeout", 60));
        ConnectionKeeper.HeartBeatInterval = AtLeast(ShortestInterval, "HeartBeatInterval", read("Network.HeartBeatInterval", 10));
        NetRestoreManager.NetworkReachableTimeout = ConnectionKeeper.HeartBeatMaxDelay + 30;
        Engine.Log.Info($"[NetLogger] LogType:{Level}, HeartBeatTimeout:{ConnectionKeeper.HeartBeatMaxDelay}, HeartBeatInterval:{ConnectionKeeper.HeartBeatInterval}");
    }

    /// <summary>Writes what is only worth a line while somebody traces the connections; otherwise the text isn't even made.</summary>
    public static void Log(ref TraceText text)
    {
        if (IsTracing)
            Engine.Log.Info(Write(text.ToStringAndClear()));
    }

    public static void LogWarning(string text)
    {
        if (Level < WarningLevel)
            return;
        MarkError();
        Engine.Log.Warning(Write(text));
    }

    public static void LogError(string text)
    {
        if (Level < 0)
            return;
        MarkError();
        Engine.Log.Error(Write(text));
    }

    /// <summary>Tells whoever reads the log whose game this was; written at every level.</summary>
    public static void LogRoleId(int roleId) => Write($"Role ID={roleId}");

    /// <summary>Both logs, the older one first.</summary>
    public static string GetLogContent()
    {
        lock (access)
        {
            var content = "";
            Quietly(() =>
            {
                if (File.Exists(LastLogPath))
                    content = File.ReadAllText(LastLogPath);
                if (!File.Exists(LogPath))
                    return;
                Close();
                content += "\n" + File.ReadAllText(LogPath);
                Open();
            });
            return content;
        }
    }

    private static int AtLeast(int least, string name, int value)
    {
        if (value >= least)
            return value;
        Engine.Log.Warning($"[NetLogger] {name} cannot be less than {least}, value={value}, reset to default {least}");
        return least;
    }

    private static string Write(string text)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"[NetConnection]{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()} {text}");
        lock (access)
            Quietly(() => writer?.WriteLine(line));
        return line;
    }

    private static void MarkError()
    {
        lock (access)
        {
            if (hasError)
                return;
            hasError = true;
            Quietly(() => File.WriteAllText(ErrorFlagPath, "1"));
        }
    }

    private static void Open() => writer = new StreamWriter(LogPath, append: true) { AutoFlush = true };

    private static void Close()
    {
        lock (access)
        {
            writer?.Dispose();
            writer = null;
        }
    }

    private static void Quietly(Action work)
    {
        try
        {
            work();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Warning(fault.Message);
        }
    }
}
