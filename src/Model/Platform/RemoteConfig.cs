using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Platform;

/// <summary>What the operators say about this run: where the servers are, which build may play, which features are shown.</summary>
public sealed class RemoteConfig : FreeKeys
{
    public const string REMOTE_CONFIG_KEY = "__REMOTE_CONFIG_URL__";

    /// <summary>The configuration in use; one with nothing in it until the first was loaded.</summary>
    public static RemoteConfig Instance { get; private set; } = new();

    /// <summary>Where the configuration is fetched; a developer's own address goes before the one of the build.</summary>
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

    /// <summary>Where the servers that this program has started itself have their configuration; it changes with every start.</summary>
    public static string? OwnUrl { get; set; }

    /// <summary>Names the servers that are played on, for what they bring and others must not see.</summary>
    public static string ServerName => Url == OwnUrl ? Utility.OwnServers : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Url)))[..16];

    /// <summary>Lowest build that may play.</summary>
    public int RequiredVersion { get; init; }

    /// <summary>Shows what helps developers.</summary>
    public bool EnableGm { get; init; }

    /// <summary>Where newer builds are found.</summary>
    public string? ClientUpdateUrl { get; init; }

    public string? NewsUrl { get; init; }

    public string? AssetUrl { get; init; }

    /// <summary>Host and port of the login server.</summary>
    public string? LoginAddress { get; init; }

    public string? LogUploadUrl { get; init; }

    /// <summary>Sends the last run's log by itself when something failed in it.</summary>
    public bool AutoUploadErrorLog { get; init; }

    public string? ServerStatusUrl { get; init; }

    public bool EnableActivity { get; init; } = true;

    public bool EnableNews { get; init; } = true;

    /// <summary>Hides what must not be seen while a store looks the game over.</summary>
    public bool IsAuditColseFunction { get; init; }

    public bool IsShowIOSRecharge { get; init; }

    /// <summary>The content servers, the preferred one first; an empty address means that there is nothing to update.</summary>
    public IReadOnlyList<string> AssetUrls { get; set; } = [];

    public IReadOnlyList<int>? DisableActivities { get; init; }

    public string LoginServerHost { get; private set; } = "";

    public int LoginServerPort { get; private set; }

    /// <summary>Makes the document the configuration in use. One that can't be used throws and changes nothing.</summary>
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
