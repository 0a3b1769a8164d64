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
    /// Delay in seconds before the menu unfolds again. Without the delay, the menu would unfold for a moment when one page closes and the next one
    /// opens.
    /// </summary>
    private const double Patience = 0.4;

    /// <summary>Time at which the menu unfolds again. Null if it wasn't folded automatically.</summary>
    private double? endsAt;

    public void Lend() => endsAt = Time.RealNow + Patience;

    /// <summary>Cancels the timer that unfolds the menu. Call this when the player or other code has already unfolded the menu.</summary>
    public void Forget() => endsAt = null;

    /// <summary>Returns true in the frame in which the menu should unfold. Call this in each frame.</summary>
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

    /// <summary>
    /// Returns whether the menu must stay folded for now. This is the case during the tutorial, while the main screen is covered, and while a page
    /// needs the menu's space.
    /// </summary>
    private static bool IsNeeded() =>
        !TutorialSystem.Instance.IsCompleteNewGuide() || !ScreenChange.IsMainScreenFree || MenuManager.Instance.ShowPanels.Any(static page => page.NeedsRoom);
}
