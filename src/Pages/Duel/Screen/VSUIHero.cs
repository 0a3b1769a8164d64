using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Duel;

/// <summary>
/// One hero at the top of the screen: name, health, gauge, and the actions of the rounds so far. A full gauge allows the ultimate attack.
/// </summary>
public sealed class VSUIHero : Component
{
    private const float DrainPerSecond = 0.7f;

    public Image HeroIcon;
    public Label HeroName;
    public ProgressBar HeroHP;
    public Label HeroHPNumber;
    public VSInputInfo[] Input;
    public Node[] HeroQP;

    /// <summary>Marks that show how full the gauge for the ultimate attack will be after the planned actions.</summary>
    public Node[] PlannedQP;
    public Node Hurt;
    public Label HurtNumber;

    private VSHero2? mHero;
    private int mCurrentHP;

    /// <summary>How full the hero's gauge will be after all planned actions. A full gauge allows the ultimate attack.</summary>
    public int PlannedGauge { private get; set; }

    public void Init(VSHero2 hero)
    {
        mHero = hero;
        HeroName.Text = hero.HeroName;
        HeroIcon.Texture = ResourceManager.getHeroIconByPaintId(hero.Who.PaintId);
        HeroHP.Value = (float)hero.CurrentHP / hero.MaxHP;
        ShowHealth(hero);
        foreach (var slot in Input)
            slot.Reset();
    }

    public void UpdateInputs(VSController2 duel, bool isLeft)
    {
        for (var i = 0; i < Input.Length; i++)
        {
            if (Input[i].Node.Active = i < duel.CurrentRound)
                Input[i].Show(duel.GetInput(isLeft, i), isDone: true);
        }
    }

    protected override void OnUpdate()
    {
        if (mHero is not { } hero)
            return;
        if (hero.CurrentHP != mCurrentHP)
        {
            HurtNumber.Text = $"{hero.CurrentHP - mCurrentHP}";
            UIAnimationController.Get(Hurt).play("duel_hurt", null);
            ShowHealth(hero);
        }

        HeroHP.Value = MathF.Max((float)hero.CurrentHP / hero.MaxHP, HeroHP.Value - DrainPerSecond * Time.RealDelta);
        for (var i = 0; i < HeroQP.Length; i++)
        {
            HeroQP[i].Active = i < hero.CurrentQP;
            PlannedQP[i].Active = i < PlannedGauge;
        }
    }

    private void ShowHealth(VSHero2 hero)
    {
        mCurrentHP = hero.CurrentHP;
        HeroHPNumber.Text = $"{hero.CurrentHP}/{hero.MaxHP}";
    }
}
