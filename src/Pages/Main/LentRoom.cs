using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>
/// Remembers that a menu was folded automatically to make room, for example for the page of a city. The menu unfolds once the main screen is free
/// again. A menu that the player folded stays folded.
/// </summary>
internal sealed class LentRoom
{
    /// <summary>
    /// Seconds to wait before the menu unfolds. The page that needs the room may open late, because it first waits for a reply from the servers.
    /// </summary>
    private const double Patience = 0.4;

    /// <summary>Null if the menu wasn't folded automatically.</summary>
    private double? endsAt;

    public void Lend() => endsAt = Time.RealNow + Patience;

    /// <summary>Call this when the player or other code unfolds the menu.</summary>
    public void Forget() => endsAt = null;

    /// <summary>Returns true once, when the menu should unfold.</summary>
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

    /// <summary>Whether the menu must stay folded. This is always true during the first guide, which unfolds the menu itself.</summary>
    private static bool IsNeeded() =>
        !TutorialSystem.Instance.IsCompleteNewGuide() || !ScreenChange.IsMainScreenFree || MenuManager.Instance.ShowPanels.Any(static page => page.NeedsRoom);
}
