using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Court;

/// <summary>The level of a friendship and the progress to the next one.</summary>
public sealed class FriendshipBar : Component
{
    public Label HeroFriendshipLevel;
    public ProgressBar HeroFriendshipExp;
    public Label ExpNum;

    public void Show(Friendship friendship)
    {
        HeroFriendshipLevel.Text = Wording.Level(friendship.Level);
        HeroFriendshipExp.Value = friendship.Share;
        ExpNum.Text = $"{friendship.Exp}/{friendship.Need}";
    }
}
