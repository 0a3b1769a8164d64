using System.Globalization;
using Hufu.Game.Core;

namespace Hufu.Game.Net;

/// <summary>Writes the log of the connections to a file of its own. The remote configuration sets how much is logged.</summary>
public static class NetLogger
{
    private const int WarningLevel = 2;
    private const int ShortestTimeout = 20;
    private const int ShortestInterval = 5;

    private static readonly RunLog file = new("net_log");

    /// <summary>How much is logged. Below 0: nothing. From 0: errors. From 2: also warnings. From 3: everything.</summary>
    public static int Level { get; set; }

    internal static bool IsTracing => Level > WarningLevel;

    public static void Initialize() => file.Open();

    /// <summary>Reads the log level and the heartbeat times from the remote configuration.</summary>
    /// <param name="read">Receives a key and a default value. Returns the configured number, or the default value if there is none.</param>
    public static void LoadRemoteConfig(Func<string, int, int> read)
    {
        Level = read("Network.LogLevel", 0);
        ConnectionKeeper.HeartBeatMaxDelay = AtLeast(ShortestTimeout, "HeartBeatTimeout", read("Network.HeartBeatTimeout", 60));
        ConnectionKeeper.HeartBeatInterval = AtLeast(ShortestInterval, "HeartBeatInterval", read("Network.HeartBeatInterval", 10));
        ConnectionKeeper.NetworkReachableTimeout = ConnectionKeeper.HeartBeatMaxDelay + 30;
        Engine.Log.Info($"[NetLogger] LogType:{Level}, HeartBeatTimeout:{ConnectionKeeper.HeartBeatMaxDelay}, HeartBeatInterval:{ConnectionKeeper.HeartBeatInterval}");
    }

    /// <summary>Writes a text to the log if <see cref="Level"/> is at least 3. Otherwise the text isn't even formatted, to save time.</summary>
    public static void Log(ref TraceText text)
    {
        if (IsTracing)
            Engine.Log.Info(Write(text.ToStringAndClear()));
    }

    public static void LogWarning(string text)
    {
        if (Level < WarningLevel)
            return;
        file.RememberError();
        Engine.Log.Warning(Write(text));
    }

    public static void LogError(string text)
    {
        if (Level < 0)
            return;
        file.RememberError();
        Engine.Log.Error(Write(text));
    }

    /// <summary>Writes the player's id to the log, whatever log level is set.</summary>
    public static void LogRoleId(int roleId) => Write($"Role ID={roleId}");

    /// <summary>Uploads the log. An automatic upload only takes place if an error has occurred.</summary>
    public static void UploadLog(string address, LogSystem.LogUploadCallback callback, bool isAutomatic) =>
        file.Upload(address, $"net_{Guid.NewGuid():N}", callback, isAutomatic);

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
        file.Write(line + "\n");
        return line;
    }
}
