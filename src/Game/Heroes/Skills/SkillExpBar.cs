/*
 * Draws current progress and a preview on two bars, both computed from one SkillProgress, while a
 * separate timed effect is started by Sparkle.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>Shows a skill's experience, and a preview of what the selected books would add.</summary>
public sealed class SkillExpBar : Component
{
    private const float SparkleSeconds = 1.5f;

    public ProgressBar SkillExpProgressBar;
    public ProgressBar SkillExpPrevireSlider;
    public Label SkillExpSliderValue;

    /// <summary>The level that the skill would reach with the selected books.</summary>
    public Label PreviewSkillLevel;

    public Node SliderSfx;

    public void Show(SkillProgress progress, int added = 0)
    {
        var reached = progress.Gaining(added);
        var rises = reached.Level > progress.Level;
        SkillExpProgressBar.Value = progress.Share;
        // After a level-up, the reached share counts from the new level. Going from 0.8 to 0.1 of
        // the next level would draw a preview shorter than the current bar, so it is filled
        // completely instead.
        var share = rises ? 1 : reached.Share;
        SkillExpPrevireSlider.Value = added == 0 ? 0 : share;
        SkillExpSliderValue.Text = added > 0 && progress.Need is { } need ? $"{Wording.Beside($"{progress.Exp}", $"{Verdict.Good}+{added}[-]")}/{need}" : progress.Text;
        PreviewSkillLevel.Node.Active = rises;
        PreviewSkillLevel.Text = Wording.Level(reached.Level);
    }

    public void Sparkle()
    {
        SliderSfx.Active = true;
        // Drops the pending stop, which would otherwise cut a restarted effect short.
        CancelLater(Calm);
        CallLater(SparkleSeconds, Calm);
    }

    protected override void OnDisable() => Calm();

    private void Calm() => SliderSfx.Active = false;
}
