/*
 * Plays a timed sequence in real time: the background darkens, the text appears, both stay for a
 * moment and fade, and then the page hides itself and runs the callback. Each stage starts the
 * next, from onShowAnimation through _showEnd to onEnd.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Darkens the screen, shows a line of text, and then runs a callback.</summary>
public sealed class BioHeroDoneUI : MenuPanel
{
    private const float Darkness = 0.5f;
    private const float FadeSeconds = 1;
    private const float HoldSeconds = 1;
    private const float LightenSeconds = 0.5f;

    public Widget BG;
    public Label Text;

    private MenuHelper.BioHeroDoneData? data;

    protected override void _init_() => setCustomTransition(TRANSITION_SHOW, onShowAnimation);

    protected override void _prepare_()
    {
        data = InitialData as MenuHelper.BioHeroDoneData;
        Text.Text = data?.text ?? "";
        Text.Alpha = BG.Alpha = 0;
    }

    protected override void _showEnd() => Timer.once(HoldSeconds, () =>
    {
        // The page may have been destroyed during the wait.
        if (IsDestroyed)
            return;
        Tween.Fade(BG, 0, LightenSeconds).InRealTime();
        // The end hangs on the text because its fade takes 1 second, against 0.5 for the
        // background.
        Tween.Fade(Text, 0, FadeSeconds).InRealTime().Then(onEnd);
    });

    private void onShowAnimation(Action ended) => Tween.Fade(BG, Darkness, FadeSeconds).InRealTime()
        .Then(() => Tween.Fade(Text, 1, FadeSeconds).InRealTime().Then(ended));

    private void onEnd()
    {
        MenuManager.Instance.hidePage(PageName);
        // Data is cleared before the call, so a callback that opens this page again doesn't lose
        // its new data.
        var then = data?.cb;
        data = null;
        then?.Invoke();
    }
}
