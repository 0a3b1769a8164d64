using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows a hero's level and experience. When the experience grows, the number and the bar follow gradually. When the hero reaches a new level, the
/// experience is counted from zero again.
/// </summary>
public sealed class HeroExpBar : Component
{
    private const float StepSeconds = 0.01f;

    public Label HeroLevel;
    public ProgressBar ExpProgressBar;
    public Label ExpProgressBarValue;

    private int shown;
    private int target;

    /// <summary>Experience needed for the next level; null at the highest level.</summary>
    private int? need;

    private float sinceStep;

    private float TargetShare => need is > 0 and { } whole ? Math.Min(1, (float)target / whole) : 1;

    public void Show(LocalHeroData hero, bool atOnce)
    {
        HeroLevel.Text = Wording.Level(hero.HeroLevel);
        target = hero.HeroExp;
        need = HeroLevelUpTable.Instance.findByLevel(hero.HeroLevel + 1)?.Exp;
        if (atOnce)
        {
            shown = target;
            ExpProgressBar.Value = TargetShare;
        }

        if (shown > target)
            shown = 0;
        if (ExpProgressBar.Value > TargetShare)
            ExpProgressBar.Value = 0;
        ShowCount();
    }

    protected override void OnUpdate()
    {
        if ((sinceStep += Time.RealDelta) < StepSeconds)
            return;
        sinceStep = 0;
        ExpProgressBar.Value = Math.Min(TargetShare, ExpProgressBar.Value + TargetShare switch
        {
            > 0.7f => 0.14f,
            > 0.5f => 0.1f,
            > 0.25f => 0.05f,
            > 0.1f => 0.02f,
            _ => 0.01f,
        });
        if (shown == target)
            return;
        shown = Math.Min(target, shown + target switch
        {
            >= 50_000 => 10_000,
            >= 10_000 => 2000,
            >= 2000 => 400,
            _ => 100,
        });
        ShowCount();
    }

    private void ShowCount() => ExpProgressBarValue.Text = need == null ? "" : $"{Util._T("LOC_HERO_EXPERIENCE")}{shown}/{need}";
}
