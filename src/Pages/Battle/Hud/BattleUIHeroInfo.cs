using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Shows a hero's face, action points and health. Other classes fill in the values.</summary>
public sealed class BattleUIHeroInfo : Component
{
    public Label Number;
    public Image HeroIcon;
    public Sprite HpBar;

    public bool IsShow
    {
        get => Node.Active;
        set => Node.Active = value;
    }

    public void SetHeroIcon(Texture? texture) => HeroIcon.Texture = texture;

    public void SetAp(float value) => Number.Text = $"{ActionPoints.Of(value)}";

    public void SetHpPercent(float value) => HpBar.FillAmount = value;

    public void SetGrey(bool value) => HeroIcon.Gray = HpBar.Gray = value;
}
