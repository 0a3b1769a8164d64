using System.Globalization;

namespace Hufu.Game.Platform;

/// <content>The status document: the list of servers, and whether they are open at all.</content>
public sealed partial class LoginData
{
    /// <summary>Parses a time. An empty text counts as the earliest possible time; an invalid one throws.</summary>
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
