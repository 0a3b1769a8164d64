using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>The settings of this build, read once from the packaged file "BuildConfig.json"; what it doesn't name keeps its default.</summary>
public sealed class BuildConfig
{
    public static BuildConfig Instance { get => field ??= Load(StreamingAssets.GetTextAssetsString("BuildConfig.json")); set; }

    public int BuildID { get; set; } = 120;

    /// <summary>Grows with every build; servers refuse clients below the number they require.</summary>
    public int BuildCode { get; set; } = -1;

    /// <summary>The version that players see.</summary>
    public string BuildVersion { get; set; } = "";

    /// <summary>Plays with the packaged content alone: nothing is updated.</summary>
    public bool UseInternalOnly { get; set; }

    public bool SdkDebugMode { get; set; } = true;

    public bool IsShowVersion { get; set; }

    public string RemoteConfigUrl { get; set; } = "";

    public LocalizationManager.Language Lang { get; set; }

    public string UpdaterUIVideoBaseUrl { get; set; } = "";

    public int UpdaterUIVideoCount { get; set; }

    public string LoginBgVideoUrl { get; set; } = "";

    /// <summary>The package lacks most content; the first update brings it.</summary>
    public bool IsMinimalPackage { get; set; }

    public string CurrentPlatform { get; set; } = "";

    /// <summary>Lets the game's scripts replace methods of the program.</summary>
    public bool HotfixEnabled { get; set; } = true;

    /// <summary>Takes scripts from a folder outside the package first. For development builds only: whoever can write there runs code here.</summary>
    public bool ExternalLuaEnabled { get; set; }

    public string DevDetectionUrl { get; set; } = "";

    /// <summary>A build for the team: the addresses of its network are asked and trusted.</summary>
    public bool IsDevelopment { get; set; }

    /// <summary>The team's content server.</summary>
    public string DevHost { get; set; } = "";

    /// <summary>Makes a player's machine a developer's; without one nobody can.</summary>
    public string DevPassPhrase { get; set; } = "";

    /// <summary>Where newer builds are found, unless the configuration says otherwise.</summary>
    public string ClientUpdateUrl { get; set; } = "";

    /// <summary>Takes updates over unencrypted connections from other machines. For development builds only.</summary>
    public bool AllowPlainDownloads { get; set; }

    /// <summary>Shared with the log server, which knows its clients by it.</summary>
    public string LogUploadSecret { get; set; } = "";

    /// <summary>What the voice service knows this game by, a number, and the key that proves it, 32 hexadecimal digits.</summary>
    public string VoiceAppId { get; set; } = "";

    public string VoiceAppKey { get; set; } = "";

    /// <summary>The same for its voice rooms.</summary>
    public string VoiceRoomAppId { get; set; } = "";

    public string VoiceRoomAppKey { get; set; } = "";

    /// <summary>Key of the packaged bundle index, as the tool that writes it has it.</summary>
    public string PackageIndexKey { get; set; } = "";

    /// <summary>Start vector of the packaged bundle index, 16 bytes as Base64.</summary>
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
