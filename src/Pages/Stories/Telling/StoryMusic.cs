using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>
/// Plays the music of a story. Each step of the story can name a piece of music or give a command. "@insert NAME" plays a piece once, and then the
/// story's previous piece again. If the story had no music before, the inserted piece repeats. "@remove" stops an inserted piece early and plays the
/// normal music of the screen. "@stop" stops all music of the story and plays the normal music of the screen.
/// </summary>
public sealed class StoryMusic
{
    private const string Insert = "@insert";
    private const string Remove = "@remove";
    private const string End = "@stop";

    private string? mBackgroundMusic;
    private string? mInsertMusic;

    public void Follow(Following on, Component page)
    {
        MusicPlayer.Main.Ended += onMusicEnd;
        on.AtEnd(() =>
        {
            MusicPlayer.Main.Ended -= onMusicEnd;
            if (mBackgroundMusic != null || mInsertMusic != null)
                GoBack();
        });

        void onMusicEnd(string name) => page.StartTask(AfterSong(name));
    }

    public void Apply(string music)
    {
        if (music.StartsWith(Insert, StringComparison.Ordinal))
        {
            if (music.Length > Insert.Length + 1)
                ActionPlayMusic.Play(mInsertMusic = music[(Insert.Length + 1)..]);
        }
        else if (music == Remove && MusicPlayer.Main.Current == mInsertMusic)
        {
            AudioManager.Instance.Recover();
            mInsertMusic = null;
        }
        else if (music == End)
        {
            GoBack();
        }
        else if (music.Length > 0 && music[0] != '@')
        {
            ActionPlayMusic.Play(mBackgroundMusic = music);
        }
    }

    private void GoBack()
    {
        mBackgroundMusic = mInsertMusic = null;
        AudioManager.Instance.Recover();
    }

    private IEnumerator<Wait> AfterSong(string name)
    {
        yield return Wait.EndOfFrame;
        if (name != mInsertMusic)
            yield break;
        mInsertMusic = null;
        if (mBackgroundMusic != null)
            ActionPlayMusic.Play(mBackgroundMusic);
    }
}
