using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Platform;

/// <summary>Settings that the operators of the servers publish: the addresses of the servers, the required build and the enabled features.</summary>
public sealed class RemoteConfig : FreeKeys
{
    public const string REMOTE_CONFIG_KEY = "__REMOTE_CONFIG_URL__";

    /// <summary>The current configuration. Empty until a configuration has been loaded.</summary>
    public static RemoteConfig Instance { get; private set; } = new();

    /// <summary>Address from which the configuration is loaded. A developer can replace the address that is set in the build.</summary>
    public static string Url
    {
        get => Preferences.Has(REMOTE_CONFIG_KEY)
            ? Preferences.GetText(REMOTE_CONFIG_KEY)
            : PlatformUtils.FilterRemoteConfigUrl(BuildConfig.Instance.RemoteConfigUrl);
        set
        {
            if (value.Length == 0)
                Preferences.Delete(REMOTE_CONFIG_KEY);
            else
                Preferences.Set(REMOTE_CONFIG_KEY, value);
        }
    }

    /// <summary>The value of <see cref="Url"/> while the game uses its local servers. This address changes each time the game starts.</summary>
    public static string? OwnUrl { get; set; }

    /// <summary>
    /// Identifies the servers that the game uses now: "own" for the local servers, otherwise a hash of <see cref="Url"/>. This name keeps the
    /// downloads and saved logins of different servers apart.
    /// </summary>
    public static string ServerName => Url == OwnUrl ? Utility.OwnServers : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Url)))[..16];

    /// <summary>The lowest <see cref="BuildConfig.BuildCode"/> that is allowed to play.</summary>
    public int RequiredVersion { get; init; }

    /// <summary>Whether to show tools for developers.</summary>
    public bool EnableGm { get; init; }

    /// <summary>Web page where players get a newer client.</summary>
    public string? ClientUpdateUrl { get; init; }

    public string? NewsUrl { get; init; }

    public string? AssetUrl { get; init; }

    /// <summary>Host and port of the login server, separated by a colon.</summary>
    public string? LoginAddress { get; init; }

    public string? LogUploadUrl { get; init; }

    /// <summary>Whether to upload the log automatically if an error has occurred.</summary>
    public bool AutoUploadErrorLog { get; init; }

    public string? ServerStatusUrl { get; init; }

    public bool EnableActivity { get; init; } = true;

    public bool EnableNews { get; init; } = true;

    /// <summary>Whether to hide certain features while an app store reviews the game.</summary>
    public bool IsAuditColseFunction { get; init; }

    public bool IsShowIOSRecharge { get; init; }

    /// <summary>Addresses of the content servers, the preferred one first. An empty address means that there are no updates.</summary>
    public IReadOnlyList<string> AssetUrls { get; set; } = [];

    public IReadOnlyList<int>? DisableActivities { get; init; }

    public string LoginServerHost { get; private set; } = "";

    public int LoginServerPort { get; private set; }

    /// <summary>
    /// Parses the document and makes it the current configuration. If the document is invalid, throws an exception and keeps the current
    /// configuration.
    /// </summary>
    public static void InitFromJson(string content)
    {
        var config = JsonSerializer.Deserialize<RemoteConfig>(content) ?? throw new FormatException("The configuration is empty.");
        config.Document = JsonNode.Parse(content) as JsonObject;
        if (config.AssetUrls is not { Count: > 0 })
            config.AssetUrls = [config.AssetUrl ?? ""];
        (config.LoginServerHost, config.LoginServerPort) = SplitAddress(config.LoginAddress);
        Instance = config;
    }

    public bool IsActivityDisabled(int activityId) => DisableActivities?.Contains(activityId) == true;

    private static (string Host, int Port) SplitAddress(string? address)
    {
        if (address?.Split(':') is [var host, var port, ..] && int.TryParse(port, CultureInfo.InvariantCulture, out var number))
            return (host, number);
        throw new FormatException($"'{address}' is no address of a login server.");
    }
}
