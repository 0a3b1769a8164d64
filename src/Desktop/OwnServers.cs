using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Hufu.LocalServer;
using Hufu.LocalServer.Voice;

namespace Hufu.Desktop;

/// <summary>The local servers, which store their data in the player's data folder.</summary>
internal sealed class OwnServers(bool isForDevelopers) : IStartObstacle, IDisposable
{
    private LocalWorld? world;

    private static Language Language => BuildConfig.Instance.Lang == LocalizationManager.Language.CHS ? Language.Chinese : Language.English;

    /// <summary>
    /// Starts the servers if they aren't running yet, and makes the game use them. If this fails, returns the reason as a text for the player.
    /// </summary>
    public string? TryStart()
    {
        try
        {
            world ??= LocalWorld.Start(new LocalWorldOptions
            {
                Tables = Path.Combine(Utility.PackageFolder, "data.bundle"),
                RealmFile = Path.Combine(Machine.DataFolder, LocalWorldOptions.RealmFileName),
                Trouble = static trouble => MachineNotices.Tell(trouble.Describe(Language)),
                Seed = Random.Shared.Next(),
                Language = Language,
                IsForDevelopers = isForDevelopers,
                LogUploadSecret = BuildConfig.Instance.LogUploadSecret,
                VoiceApp = new VoiceApp(BuildConfig.Instance.VoiceAppId, BuildConfig.Instance.VoiceAppKey),
                VoiceRoomApp = new VoiceApp(BuildConfig.Instance.VoiceRoomAppId, BuildConfig.Instance.VoiceRoomAppKey),
                Log = static line => Log.Warning($"[server] {line}"),
            });
        }
        catch (RealmFileException fault)
        {
            return fault.Trouble.Describe(Language);
        }
        BuildConfig.Instance.RemoteConfigUrl = world.ConfigurationAddress;
        OwnRealm.Current = new OwnRealm(world.LoginAddress, world.HouseKey, world.FindGuest);
        RemoteConfig.OwnUrl = world.ConfigurationAddress;
        return null;
    }

    string? IStartObstacle.TryClear() => TryStart();

    public void Dispose() => world?.Dispose();
}
