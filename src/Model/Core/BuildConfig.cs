using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>The settings of this build, read once from the packaged file "BuildConfig.json". Settings missing there keep their defaults.</summary>
public sealed class BuildConfig
{
    public static BuildConfig Instance { get => field ??= Load(StreamingAssets.GetTextAssetsString("BuildConfig.json")); set; }

    public int BuildID { get; set; } = 120;

    /// <summary>Number that grows with every build. Servers refuse clients below the number they require.</summary>
    public int BuildCode { get; set; } = -1;

    /// <summary>The version shown to players.</summary>
    public string BuildVersion { get; set; } = "";

    /// <summary>Whether the game uses only the packaged content and never downloads updates.</summary>
    public bool UseInternalOnly { get; set; }

    public bool SdkDebugMode { get; set; } = true;

    public bool IsShowVersion { get; set; }

    public string RemoteConfigUrl { get; set; } = "";

    public LocalizationManager.Language Lang { get; set; }

    public string UpdaterUIVideoBaseUrl { get; set; } = "";

    public int UpdaterUIVideoCount { get; set; }

    public string LoginBgVideoUrl { get; set; } = "";

    /// <summary>Whether most content is missing from the package and must be downloaded with the first update.</summary>
    public bool IsMinimalPackage { get; set; }

    public string CurrentPlatform { get; set; } = "";

    /// <summary>Whether Lua scripts may replace methods of the program.</summary>
    public bool HotfixEnabled { get; set; } = true;

    /// <summary>
    /// Whether scripts in the developer's folder take precedence over the packaged ones. For development builds only: anyone who can write to that
    /// folder can run code in the game.
    /// </summary>
    public bool ExternalLuaEnabled { get; set; }

    public string DevDetectionUrl { get; set; } = "";

    /// <summary>Whether this is an internal build for the game's developers, which contacts the servers in their network.</summary>
    public bool IsDevelopment { get; set; }

    /// <summary>Host name of the content server that the game's developers use.</summary>
    public string DevHost { get; set; } = "";

    /// <summary>Pass phrase that switches a machine to developer mode. If empty, developer mode can't be switched on.</summary>
    public string DevPassPhrase { get; set; } = "";

    /// <summary>Web page where players get a newer client, unless the remote configuration names another one.</summary>
    public string ClientUpdateUrl { get; set; } = "";

    /// <summary>Whether updates may be downloaded from other machines over unencrypted connections. For development builds only.</summary>
    public bool AllowPlainDownloads { get; set; }

    /// <summary>Secret shared with the log server, which uses it to authenticate clients.</summary>
    public string LogUploadSecret { get; set; } = "";

    /// <summary>
    /// Id of this game at the service for voice messages. <see cref="VoiceAppKey"/> is the secret key for this id. The key consists of 32 hexadecimal
    /// digits.
    /// </summary>
    public string VoiceAppId { get; set; } = "";

    public string VoiceAppKey { get; set; } = "";

    /// <summary>
    /// Id of this game at the service for voice rooms. Used together with <see cref="VoiceRoomAppKey"/>, which consists of 32 hexadecimal digits.
    /// </summary>
    public string VoiceRoomAppId { get; set; } = "";

    public string VoiceRoomAppKey { get; set; } = "";

    /// <summary>Key that decrypts the packaged bundle index. It must match the key of the tool that writes the index.</summary>
    public string PackageIndexKey { get; set; } = "";

    /// <summary>Initialization vector of the packaged bundle index: 16 bytes, encoded as Base64.</summary>
    public string PackageIndexVector { get; set; } = "";

    public int Version => BuildCode;

    public static BuildConfig Load(string? json)
    {
        if (json == null)
            return new BuildConfig();
        try
        {
            return JsonSerializer.Deserialize<BuildConfig>(json) ?? new BuildConfig();
        }
        catch (JsonException fault)
        {
            Log.Error($"The build configuration can't be read: {fault.Message}");
            return new BuildConfig();
        }
    }
}
