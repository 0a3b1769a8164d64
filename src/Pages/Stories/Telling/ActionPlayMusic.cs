/*
 * Starts the music and ends at once, so the story doesn't wait for the fade; an empty name leaves
 * the music unchanged.
 */
using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Changes the background music.</summary>
public sealed class ActionPlayMusic(string name) : ContinuedAction
{
    public const float FadeSeconds = 0.5f;

    protected override void _start()
    {
        Play(name);
        done();
    }

    public static void Play(string name)
    {
        if (name.Length == 0)
            return;
        MusicPlayer.Main.Play(name);
        MusicPlayer.Main.FadeTo(1, FadeSeconds);
    }
}
