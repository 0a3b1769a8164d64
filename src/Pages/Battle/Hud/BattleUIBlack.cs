/*
 * Fades a dark widget in over the battlefield and out again. The director's Fading event opens the
 * page through BattleUIManager, whose callback hides it once the screen is dark. Both directions
 * share one tween, so a new fade stops the previous one.
 */
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>The black screen between two camera views.</summary>
public sealed class BattleUIBlack : BattleUIBase
{
    public Widget Dark;

    private Tween? fade;

    /// <summary>Duration of each fade in seconds.</summary>
    public float BlackTime { get; set; } = 0.4f;

    public override void Show()
    {
        Node.Active = true;
        // Stays false until the fade ends, because BattleUIManager polls it and runs the callback
        // once it is true.
        IsShowed = false;
        Fade(1).Then(base.Show);
    }

    public override void Hide()
    {
        IsShowed = true;
        Fade(0).Then(base.Hide);
    }

    public void ShowImmediately()
    {
        fade?.Stop();
        Dark.Alpha = 1;
        base.Show();
    }

    public void HideImmediately()
    {
        fade?.Stop();
        Dark.Alpha = 0;
        base.Hide();
    }

    protected override void Init()
    {
        Battle.Stage.Director.Fading += seconds =>
        {
            BlackTime = seconds;
            BattleUIManager.Instance!.ShowPage(BattleUIType.BATTLE_UI_BLACK, Hide);
        };
    }

    private Tween Fade(float to)
    {
        fade?.Stop();
        return fade = Tween.Fade(Dark, to, BlackTime);
    }
}
