using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows how much of the atlas (the catalog of all heroes) is complete, and the total of the bonuses that it gives. Plays an effect when the player
/// activates a hero and so increases a bonus.
/// </summary>
public sealed class HeroAttribute : SubPanel
{
    private static readonly string[] forceMarks = ["HeroInfo_Shu", "HeroInfo_Wei", "HeroInfo_Wu", HeroFilter.LordsMark];

    public Label Title;
    public ProgressBar Share;
    public Label HeroTotle;
    public Label FiveStarHero;

    /// <summary>The number of heroes from Shu, Wei and Wu, and of all others, in this order.</summary>
    public Label[] Forces;

    public Grid Rows;
    public AtlasBonusRow RowTemplate;
    public Node Inactive;
    public Node Celebration;
    public Label EffectName;
    public Label EffectNumber;
    public Label AddEffectNumber;

    private readonly List<AtlasBonusRow> rows = [];

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_UPDATE_PLAYER_EFFECT_CARRY_OUT_EVENT, InitAttributeData);
        on.Hear(Player.OnGetNewHeroOrActiveHero, ShowCounts);
    }

    protected override void Refresh()
    {
        Player.CurActivationHeroClassId = 0;
        Celebration.Active = false;
        InitAttributeData();
    }

    private void InitAttributeData()
    {
        ShowCounts();
        var fresh = AtlasBonus.Of(Player.CurActivationHeroClassId);
        Player.CurActivationHeroClassId = 0;
        var sums = AtlasBonus.Sums().ToList();
        Inactive.Active = sums.Count == 0;
        rows.ShowCopies(sums, RowTemplate, Rows, (row, sum) =>
        {
            var isFresh = fresh?.Effect.Id == sum.Effect.Id;
            row.Show(sum, isFresh);
            if (isFresh)
                ShowEffect(sum, fresh!.Value);
        });
    }

    private void ShowCounts()
    {
        var classes = HeroOrder.GetConfigHeros().ConvertAll(static hero => hero.BaseHeroData.Class);
        Share.Value = (float)classes.Count(Player.IsOnceGetHeroByClass) / classes.Count;
        Title.Text = Wording.Beside(Util._T("LOC_HERO_MAP_WJSL"), $"{Share.Value:0.0%}");
        HeroTotle.Text = Count(classes);
        FiveStarHero.Text = Count(classes.FindAll(static heroClass => Const.GetHeroRealStar(heroClass) == 5));
        foreach (var (label, mark) in Forces.Zip(forceMarks))
            label.Text = Count(classes.FindAll(heroClass => Const.GetHeroForceMarkByClass(heroClass) == mark));

        static string Count(List<int> some) => $"{some.Count(Player.IsOnceGetHeroByClass)}/{some.Count}";
    }

    private void ShowEffect(AtlasBonus sum, AtlasBonus gain)
    {
        EffectName.Text = sum.Name;
        EffectNumber.Text = sum.Amount;
        AddEffectNumber.Text = $"+{gain.Amount}";
        Celebration.Active = false;
        Celebration.Active = true;
        Audio.Play(HeroSounds.LevelUp);
    }
}
