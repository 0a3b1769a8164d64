/*
 * Points two static folder settings at a fresh temporary directory and resets the shared build
 * configuration. Dispose puts the previous paths back, so each instance must be disposed before
 * another test relies on them.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

/// <summary>Gives a test its own package folder and data folder, and runs frames until a condition is met.</summary>
internal sealed class GameFolder : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("hufu-core-").FullName;
    /// <summary>
    /// Field initializers run before the constructor's body, so this still captures the old paths.
    /// </summary>
    private readonly (string Data, string Package) before = (Machine.DataFolder, Utility.PackageFolder);

    public GameFolder()
    {
        Machine.DataFolder = Path.Combine(root, "data");
        Utility.PackageFolder = Path.Combine(root, "package");
        Directory.CreateDirectory(Machine.DataFolder);
        Directory.CreateDirectory(Utility.PackageFolder);
        BuildConfig.Instance = new BuildConfig();
    }

    public static void StepUntil(Func<bool> isSo)
    {
        // The limit is 20 seconds of real time, while each frame advances the game by 0.01
        // seconds. The sleep gives background work a chance to finish.
        for (var end = DateTime.UtcNow.AddSeconds(20); !isSo(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, "It took too long.");
            Frame.Step(0.01);
        }
    }

    public void Dispose()
    {
        (Machine.DataFolder, Utility.PackageFolder) = before;
        Directory.Delete(root, recursive: true);
    }
}
