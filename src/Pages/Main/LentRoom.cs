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
    /// The menu stays folded while a page needs its space. It unfolds when no page has needed the space for this many seconds. Without this delay,
    /// the menu would unfold while the client still waits for the server's reply that opens the next page.
    /// </summary>
    private const double Patience = 0.4;

    /// <summary>Time at which the menu unfolds again. Null if it wasn't folded automatically.</summary>
    private double? endsAt;

    public void Lend() => endsAt = Time.RealNow + Patience;

    /// <summary>Cancels the automatic unfolding. Call this when the player or other code has already unfolded the menu.</summary>
    public void Forget() => endsAt = null;

    /// <summary>
    /// Returns true if the menu should unfold now. Call this in each frame. It returns true only once each time the menu was folded.
    /// </summary>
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

    /// <summary>Whether the menu must stay folded. During the first guide it always must, because one of the guide's own steps unfolds it.</summary>
    private static bool IsNeeded() =>
        !TutorialSystem.Instance.IsCompleteNewGuide() || !ScreenChange.IsMainScreenFree || MenuManager.Instance.ShowPanels.Any(static page => page.NeedsRoom);
}
