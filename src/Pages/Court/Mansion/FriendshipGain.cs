using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Shows how much the friendship with a hero has grown. First it shows messages, then the friendship bar grows.</summary>
public sealed class FriendshipGain : PagePart
{
    private const float HintSeconds = 1.1f;
    private const float FillSeconds = 1;

    public Node FriendshipExpSfx;

    /// <summary>
    /// Shows an award without losing the list of friendship gains that the player hasn't seen yet. The award page clears this list. Therefore, this
    /// method copies the list first, and restores it when the player has closed the page.
    /// </summary>
    /// <param name="then">Called when the player has closed the award page, or immediately if there is no award.</param>
    public static void KeepThrough(HeldAward award, Action then)
    {
        var gains = Player.GetFriendshipList;
        var waiting = gains.ToList();
        award.Show(() =>
        {
            gains.Clear();
            gains.AddRange(waiting);
            then();
        });
    }

    /// <summary>
    /// Shows how much the friendship with the hero on the page has grown. Only the oldest gain that the player hasn't seen yet can be shown. If this
    /// gain is for another hero, nothing is shown. In both cases, the list of unseen gains is cleared.
    /// </summary>
    public void Play(CityMansionActionUI page)
    {
        var gain = Player.GetFriendshipList.FirstOrDefault();
        Player.GetFriendshipList.Clear();
        if (gain?.HeroClass == page.Host.Class)
            StartTask(Fill(page, gain));
    }

    protected override void Follow(Following on) => on.AtEnd(() =>
    {
        StopTasks();
        FriendshipExpSfx.Active = false;
        Node.GetInParents<MenuPanel>()?.enableInput();
    });

    private IEnumerator<Wait> Fill(CityMansionActionUI page, HeroFriendshipData gain)
    {
        page.disableInput();
        if (gain.Exp > 0)
            MenuHelper.ShowHintPage(HintType.HINT_FRIENDSHIP_EXP, Util.Fill("LOC_UI_HINT_FRIENDSHIP_EXP", page.Host.Name, gain.Exp));
        if (gain.Level > 0)
            MenuHelper.ShowHintPage(HintType.HINT_FRIENDSHIP_LEVEL, Util.Fill("LOC_UI_HINT_FRIENDSHIP_LEVEL", page.Host.Name, gain.Level));
        yield return Wait.RealSeconds(HintSeconds);

        FriendshipExpSfx.Active = true;
        for (var left = 1f; left > 0; left -= Time.RealDelta / FillSeconds)
        {
            page.Friendship.Show(page.Host.Friendship.Moved(-(int)(gain.Exp * left)));
            yield return Wait.Frame;
        }

        page.Friendship.Show(page.Host.Friendship);
        if (gain.Level >= Friendship.TopLevel)
        {
            page.Friendship.HeroFriendshipExp.Value = 1;
            page.Friendship.ExpNum.Text = Util._T("LOC_UI_COMMON_FRIENDSHIP_MAX_LEVEL_TIP");
        }

        FriendshipExpSfx.Active = false;
        page.enableInput();
    }
}
