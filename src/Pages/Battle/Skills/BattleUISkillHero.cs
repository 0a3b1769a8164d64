using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>The card of one of the player's heroes during the fight: health, soldiers, action points, skills and the effects on the legion.</summary>
public sealed class BattleUISkillHero : Component
{
    private const float RefreshSeconds = 0.2f;

    /// <summary>
    /// Size of the area in which a touch selects a skill. The area is larger than the skill's icon, so that there are no gaps between the skills.
    /// </summary>
    private static readonly Vector2 touchedSize = new(65, 76);

    public Label Name;
    public Sprite SoldierType;
    public Image HeadIcon;
    public ProgressBar HpBar;
    public ProgressBar SoldiersBar;
    public ActionPoints ApRoot;
    public Grid SkillRoot;
    public MiniSkillPoint[] MiniSkillPoints;
    public Node BigSkillCircleAnchor;
    public Sprite Status;
    public Sprite[] BuffIcons;
    public Node ReadyEffect;
    public Effect CastEffect;

    private float untilRefresh;

    public LegionControllerBase Legion { get; private set; }

    public SkillQueue Skills => Legion.SkillQueue;

    public void Init(LegionControllerBase legion)
    {
        Legion = legion;
        Name.Text = HeroTexts.Name(legion.HeroData);
        HeadIcon.Texture = ResourceManager.getHeroIconByPaintId(legion.HeroData.BaseHeroData.PaintID);
        SoldierType.SpriteName = Const.GetSoldierTypeName(legion.SoldiersOfLegion);
        for (var i = 0; i < MiniSkillPoints.Length; i++)
        {
            if (MiniSkillPoints[i].Node.Active = i < Skills.HeroSkills.Count)
                MiniSkillPoints[i].Init(Skills.HeroSkills[i]);
        }

        SkillRoot.Reposition();
        Skills.OnCast += _ => StartCastEffect();
        Refresh();
    }

    /// <summary>Returns the index of the skill whose icon is under the finger; -1 for none.</summary>
    public int FindSkillIdx(Vector2 position) =>
        Array.FindIndex(MiniSkillPoints, skill => skill.Node.Active && Rect.Around(skill.Node.Position.AsVector2(), touchedSize).Contains(position));

    /// <summary>Refreshes the card a few times per second until the hero has died. Must be called in every frame.</summary>
    /// <returns>Whether a skill is ready. Always false in frames in which the card isn't refreshed.</returns>
    public bool DoUpdate()
    {
        if (HeadIcon.Gray || ((untilRefresh -= Time.Delta) > 0 && Legion.Hero.IsAlive))
            return false;
        untilRefresh = RefreshSeconds;
        Refresh();
        return ReadyEffect.Active;
    }

    private void StartCastEffect()
    {
        CastEffect.Node.Active = true;
        CastEffect.Restart();
    }

    private void Refresh()
    {
        var hero = Legion.Hero;
        HeadIcon.Gray = !hero.IsAlive;
        ApRoot.Light(hero.Ap);
        HpBar.Value = hero.Hp / hero.MaxHp;
        SoldiersBar.Value = Legion.IsAlive && Legion.MaxSoldiersHealth > 0 ? Legion.SoldiersHealth / Legion.MaxSoldiersHealth : 0;
        Status.SpriteName = GetStatusSprite();
        UpdateBuffIcons();
        for (var i = 0; i < Math.Min(MiniSkillPoints.Length, Skills.HeroSkills.Count); i++)
            MiniSkillPoints[i].Refresh(isQueued: i == Skills.SelectedSkillIdx && hero.IsAlive);
        ReadyEffect.Active = Array.Exists(MiniSkillPoints, static skill => skill.IsReady);
    }

    private string GetStatusSprite()
    {
        if (Legion.CheckBuffStatus(LegionBuffStatus.CHAOS))
            return "BattleHeroStatus1";
        if (Legion.CheckBuffStatus(LegionBuffStatus.MAD))
            return "BattleHeroStatus3";
        if (Legion.CheckBuffStatus(LegionBuffStatus.SILENT))
            return "BattleHeroStatus2";
        return "";
    }

    private void UpdateBuffIcons()
    {
        var used = 0;
        for (var i = 0; i < Legion.GetBuffCount() && used < BuffIcons.Length; i++)
        {
            if (Legion.GetBuffIcon(i) is { Length: > 0 } icon)
                BuffIcons[used++].SpriteName = icon;
        }

        while (used < BuffIcons.Length)
            BuffIcons[used++].SpriteName = "";
    }
}
