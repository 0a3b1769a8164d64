using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;
using static Hufu.Game.State.FourPropertiesType;

namespace Hufu.Pages.Heroes;

/// <summary>What a hero is and what he becomes at a later stage. The page shows it before a star-up, the presentation after it.</summary>
public sealed class StarUpPreview : Component
{
    public GainRow Stage;
    public GainRow Health;
    public GainRow Attack;
    public GainRow Tactics;
    public GainRow Soldiers;

    /// <summary>With which he enters a battle.</summary>
    public GainRow Energy;

    /// <summary>Only seen when the command that he takes changes.</summary>
    public GainRow Cost;

    public ProgressBar? StarBar;
    public Label? StarLabel;

    /// <summary>The stage that he has reached, where that is celebrated.</summary>
    public Label? Title;

    /// <summary>How far it is from there to the next awakening.</summary>
    public Label? Progress;

    /// <param name="later">Null for a hero at the top.</param>
    public void Show(LocalHeroData hero, HeroStage? later)
    {
        var form = hero.Parents.Find(card => card.Star == later?.Star) ?? hero.BaseHeroData;
        Show(hero, later, form.CaptainPoint, type => later is { } stage ? hero.ShownValue(type, stage.Star, stage.Level) : null);
        StarBar?.Value = HeroStage.Of(hero).Share;
        StarLabel?.Text = Util._T("LOC_UI_FONT_SANS_GENERALS_JINGJIE") + HeroTexts.Promotion(hero.HeroStarLevel);
    }

    /// <summary>What has really come of it.</summary>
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
