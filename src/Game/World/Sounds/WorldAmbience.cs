using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// Places the sounds of the landscape on the map, such as waves and birds. The file sounds.txt contains the name and the position of each sound. The
/// child node with the sound's name contains the <see cref="SoundGroup"/> to play.
/// </summary>
public sealed class WorldAmbience : Component
{
    /// <summary>
    /// Height of the sounds above the ground. This is almost the height of the camera at the nearest zoom level, so the sounds are loudest there.
    /// They become quieter when the player zooms out.
    /// </summary>
    public const float Height = 210;

    protected override void OnStart()
    {
        Node.GetOrAdd<SoundGroups>().Register();
        foreach (var line in AssetBundleManager.LoadAsset<string>("world", "sounds.txt")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split(' ') is not [var sound, var x, var z] || Node.Find(sound)?.Get<SoundGroup>() is not { } group)
                throw new InvalidDataException($"The world has no sound for '{line}'.");
            var place = new Vector3(float.Parse(x, CultureInfo.InvariantCulture), Height, float.Parse(z, CultureInfo.InvariantCulture));
            new Node("Place", group.Node) { LocalPosition = place }.Add(new WorldSoundController { SoundName = sound, Distance = group.Far });
        }
    }
}
