using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>
/// Room that a menu has folded away for something else, such as the page of a city or the drawer of quests. It is given back when the player
/// stands before the free main screen again. What he folds himself stays folded.
/// </summary>
internal sealed class LentRoom
{
    /// <summary>Between the fold and the page that asked for it, a question to the servers may lie.</summary>
    private const double Patience = 0.4;

    /// <summary>None while nothing is lent.</summary>
    private double? endsAt;

    public void Lend() => endsAt = Time.RealNow + Patience;

    /// <summary>The player, or whoever unfolds the menu, has decided anew.</summary>
    public void Forget() => endsAt = null;

    /// <summary>True once, when nobody needs the room any more.</summary>
    public bool ComesBack()
    {
        if (endsAt == null)
            return false;
        if (IsNeeded())
            Lend();
        if (Time.RealNow < endsAt)
            return false;
        Forget();
        return true;
    }

    /// <summary>The first guide brings the menus out when it has come to them.</summary>
    private static bool IsNeeded() =>
        !TutorialSystem.Instance.IsCompleteNewGuide() || !ScreenChange.IsMainScreenFree || MenuManager.Instance.ShowPanels.Any(static page => page.NeedsRoom);
}
