using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One ultimate skill of the player. It is available when the player has enough power and the cooldown is over.</summary>
public sealed class BattleUIPlayerSkillButton : Component
{
    public Sprite IconSprite;
    public Sprite CDSprite;
    public Sprite NameSprite;
    public Sprite ForceSprite;
    public Label CostLabel;

    private float timer = GameBattleConfig.COMMON_PLAYER_SKILL_CD;
    private float cd;

    public int SkillId { get; set; }

    /// <summary>The number in the names of the skill's sprites, for example 5 for "SkillIcon05".</summary>
    public int SkillAtlasId { get; set; }

    public int Cost { get; set; }

    /// <summary>Id of the country whose players can use the skill.</summary>
    public int Force { get; set; }

    public void Init(Action<BattleUIPlayerSkillButton> onClick)
    {
        IconSprite.SpriteName = CDSprite.SpriteName = $"SkillIcon{SkillAtlasId:D2}";
        NameSprite.SpriteName = $"SkillName{SkillAtlasId:D2}";
        ForceSprite.SpriteName = $"Force{Force:D3}_64";
        CostLabel.Text = $"{Cost}";
        Events.Of(Node).Click.Set(() => onClick(this));
    }

    public void StartCountDown(float seconds) => timer = cd = seconds;

    public void Step(int power)
    {
        timer = Math.Max(0, timer - Time.Delta);
        CDSprite.FillAmount = CoveredShare(power);
        Node.Get<HitArea>()!.Enabled = power >= Cost && timer == 0;
    }

    private float CoveredShare(int power)
    {
        if (power < Cost || timer > cd)
            return 1;
        return timer > 0 ? timer / cd : 0;
    }
}
