using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>
/// The music of a chapter. A row names a piece; "@insert NAME" plays one once and then goes back, "@remove" ends such a piece early, and
/// "@stop" gives the screen its own music again.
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
