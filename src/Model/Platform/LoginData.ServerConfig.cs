using System.Globalization;

namespace Hufu.Game.Platform;

/// <content>The status document: which servers there are, and whether they are open at all.</content>
public sealed partial class LoginData
{
    /// <summary>No time counts as the earliest one; what is no time at all throws.</summary>
    private static DateTime ParseTime(string? text) =>
        string.IsNullOrEmpty(text) ? DateTime.MinValue : DateTime.Parse(text, CultureInfo.InvariantCulture);

    public sealed class ServerConfig
    {
        public ServerInfo[] Servers { get; init; } = [];

        /// <summary>All servers are closed until then.</summary>
        public string? StartTime { get; init; }

        /// <summary>Why nobody can play now.</summary>
        public string? Notification { get; init; }

        public bool Maintenance { get; init; }

        public bool IsServerStart() => Timer.Now >= ParseTime(StartTime);
    }
}
