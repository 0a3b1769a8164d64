using System.Globalization;

namespace Hufu.Game.Platform;

/// <content>The status document, which the game loads before the login. It lists the servers and says whether they are open.</content>
public sealed partial class LoginData
{
    /// <summary>Parses a time. An empty text is the earliest possible time. Throws an exception if the text is invalid.</summary>
    private static DateTime ParseTime(string? text) =>
        string.IsNullOrEmpty(text) ? DateTime.MinValue : DateTime.Parse(text, CultureInfo.InvariantCulture);

    public sealed class ServerConfig
    {
        public ServerInfo[] Servers { get; init; } = [];

        /// <summary>Time until which all servers are closed.</summary>
        public string? StartTime { get; init; }

        /// <summary>Message that tells players why the servers are closed.</summary>
        public string? Notification { get; init; }

        public bool Maintenance { get; init; }

        public bool IsServerStart() => Timer.Now >= ParseTime(StartTime);
    }
}
