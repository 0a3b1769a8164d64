using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;
using static Hufu.Game.State.FourPropertiesType;

namespace Hufu.Pages.Heroes;

/// <summary>Compares a hero's values before and after a star-up.</summary>
public sealed class StarUpPreview : Component
{
    public GainRow Stage;
    public GainRow Health;
    public GainRow Attack;
    public GainRow Tactics;
    public GainRow Soldiers;

    /// <summary>The action points that the hero has at the start of a battle.</summary>
    public GainRow Energy;

    /// <summary>The leadership points that a team needs for this hero. Only shown if the star-up changes them.</summary>
    public GainRow Cost;

    public ProgressBar? StarBar;
    public Label? StarLabel;

    /// <summary>
    /// Says what the hero has just reached, for example "Raised to Awakened +2!". Only used for the result of a star-up. Null in the preview before a
    /// star-up.
    /// </summary>
    public Label? Title;

    /// <summary>The hero's progress towards the next awakening. Only exists on the page that shows the result of a star-up.</summary>
    public Label? Progress;

    /// <summary>Shows what a star-up would change.</summary>
    /// <param name="later">The stage that the hero would reach; null if the hero already has the highest one.</param>
    public void Show(LocalHeroData hero, HeroStage? later)
    {
        var form = hero.Parents.Find(card => card.Star == later?.Star) ?? hero.BaseHeroData;
        Show(hero, later, form.CaptainPoint, type => later is { } stage ? hero.ShownValue(type, stage.Star, stage.Level) : null);
        StarBar?.Value = HeroStage.Of(hero).Share;
        StarLabel?.Text = Util._T("LOC_UI_FONT_SANS_GENERALS_JINGJIE") + HeroTexts.Promotion(hero.HeroStarLevel);
    }

    /// <summary>Shows how the hero has changed by a star-up (an upgrade that uses up other cards).</summary>
    public void Show(LocalHeroData before, LocalHeroData after) =>
        Show(before, HeroStage.Of(after), after.BaseHeroData.CaptainPoint, type => after.ShownValue(type));

    private void Show(LocalHeroData hero, HeroStage? later, int laterCost, Func<FourPropertiesType, int?> laterValue)
    {
        var now = HeroStage.Of(hero);
        Stage.Show(now.Name, later?.Name, later is { } stage ? now.StepsTo(stage) : null);
        Title?.Text = Util.Fill("LOC_HERO_RISEN", later?.Name ?? "");
        Progress?.Text = later?.Progress ?? "";
        Health.Show(hero.ShownValue(TYPE_HEALTH), laterValue(TYPE_HEALTH));
        Attack.Show(hero.ShownValue(TYPE_ATTACK), laterValue(TYPE_ATTACK));
        Tactics.Show(hero.ShownValue(TYPE_TACTICS_ATTACK), laterValue(TYPE_TACTICS_ATTACK));
        Soldiers.Show(hero.ShownValue(TYPE_SOLDIERS), laterValue(TYPE_SOLDIERS));
        Energy.Show(hero.GetInitialAp(), later is { } risen ? hero.GetInitialAp() + EnergyOf(risen) - EnergyOf(now) : null);
        Cost.Show(hero.BaseHeroData.CaptainPoint, laterCost);
        Cost.Node.Active = laterCost != hero.BaseHeroData.CaptainPoint;
    }

    private static int EnergyOf(HeroStage stage) => EvolveBonusTable.Instance.findByStarLevel(stage.Star, stage.Level, stage.Awakening)?.InitialAp ?? 0;
}
