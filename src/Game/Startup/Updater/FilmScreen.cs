/*
 * Offers derived classes a coroutine that plays a video from the package folder and ends when
 * playback starts, not when the video is over.
 */
using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>Plays a video that comes with the program.</summary>
public class FilmScreen : Component
{
    public VideoPlayer Player;
    public Image Bg;

    protected IEnumerator<Wait> Play(string file, bool loops)
    {
        Player.Address = Path.Combine(Core.Utility.PackageFolder, file);
        Player.Loops = loops;
        Log.Info($"Prepare video:{file}");
        Player.Prepare();
        yield return Wait.Until(() => Player.IsPrepared);
        Log.Info("Play video");
        // The picture is taken only after the player reports that it is prepared.
        Bg.Texture = Player.Picture;
        Player.Play();
    }
}
