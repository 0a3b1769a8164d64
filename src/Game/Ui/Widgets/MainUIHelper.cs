/*
 * Starts an alpha tween for each child of a grid, one child per frame, so that the fades overlap.
 * A child is activated before it fades in, but deactivated only when its fade-out calls back.
 */
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Fades the buttons of a grid in or out, one after the other.</summary>
public sealed class MainUIHelper : Component
{
    private const float Seconds = 0.15f;

    public void ShowMenuButtons(bool immediately, Grid grid, bool isSequence, Action? cb = null) =>
        StartTask(Fade(grid, isSequence, immediately, isShown: true, cb));

    /// <summary>
    /// The order is negated, so the same isSequence value hides the buttons in the reverse of the
    /// order in which they were shown.
    /// </summary>
    public void HideMenuButtons(bool immediately, Grid grid, bool isSequence, Action? cb = null) =>
        StartTask(Fade(grid, !isSequence, immediately, isShown: false, cb));

    private static IEnumerator<Wait> Fade(Grid grid, bool isForwards, bool immediately, bool isShown, Action? cb)
    {
        var entries = grid.Node.Children.ToArray();
        if (!isForwards)
            Array.Reverse(entries);
        foreach (var entry in entries)
        {
            if (isShown)
                entry.Active = true;
            var from = entry.Get<Widget>()?.Alpha ?? 1;
            var to = isShown ? 1 : 0;
            MenuHelper.AddTweenAlpha(entry, immediately ? 0 : Seconds, from, to, callback: () => entry.Active = isShown);
            if (immediately)
                entry.Active = isShown;
            else
                yield return Wait.Frame;
        }

        // Unless immediately is set, this runs one frame after the last fade starts, without
        // waiting for its end.
        cb?.Invoke();
    }
}
