using System.Globalization;
using Hufu.Game.Core;

namespace Hufu.Game.Net;

/// <summary>
/// The log of the connections, in a file of its own. Its level comes from the remote configuration, so a player's game can be told
/// to trace every frame.
/// </summary>
public static class NetLogger
{
    private const int WarningLevel = 2;
    private const int ShortestTimeout = 20;
    private const int ShortestInterval = 5;

    private static readonly RunLog file = new("net_log");

    /// <summary>0 writes errors, 2 warnings as well, 3 and above everything; below 0 nothing is written.</summary>
    public static int Level { get; set; }

    internal static bool IsTracing => Level > WarningLevel;

    public static void Initialize() => file.Open();

    /// <summary>Takes level and heartbeat times from the remote configuration.</summary>
    /// <param name="read">Gives the number under a key, or the fallback.</param>
    public static void LoadRemoteConfig(Func<string, int, int> read)
    {
        Level = read("Network.LogLevel", 0);
        ConnectionKeeper.HeartBeatMaxDelay = AtLeast(ShortestTimeout, "HeartBeatTimeout", read("Network.HeartBeatTimeout", 60));
        ConnectionKeeper.HeartBeatInterval = AtLeast(ShortestInterval, "HeartBeatInterval", read("Network.HeartBeatInterval", 10));
        ConnectionKeeper.NetworkReachableTimeout = ConnectionKeeper.HeartBeatMaxDelay + 30;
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

    /// <summary>Tells whoever reads the log whose game this was; written at every level.</summary>
    public static void LogRoleId(int roleId) => Write($"Role ID={roleId}");

    /// <summary>Sends the log. An automatic upload has nothing to do while nothing has failed.</summary>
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
