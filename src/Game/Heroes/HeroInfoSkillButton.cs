using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Heroes;

/// <summary>
/// A button for one of a hero's skill slots. The slot can contain a skill, be reserved for a skill that the hero gets later, be free, or be locked. A
/// tap shows the skill's details unless the page handles the click event.
/// </summary>
public sealed class HeroInfoSkillButton : Component
{
    private const int None = -1;
    private const float Faint = 0.35f;

    public Sprite Background;
    public Sprite CastType;
    public Sprite SkillIcon;
    public Sprite SkillLock;
    public Label SkillName;
    public Label? Level;
    public Label? LockCondition;

    private int level = None;
    private SkillUnlockCondition? awaited;

    public event Action<HeroInfoSkillButton>? OnClick;

    public bool IsStudied => SkillData != null;

    public bool IsEmpty => SkillId == None;

    public LocalHeroSkillData? SkillData { get; private set; }

    public LocalHeroData? HeroData { get; private set; }

    public int SkillId { get; private set; } = None;

    public int SkillLevel => SkillData?.SkillLevel ?? level;

    /// <summary>Shows a skill that the hero has.</summary>
    public void SetSkillButton(LocalHeroSkillData skill, LocalHeroData hero, bool showLevel)
    {
        Show(skill.BaseSkillData, skill.SkillLevel, hero, isLocked: false, showLevel);
        SkillData = skill;
    }

    /// <summary>Shows a skill that the hero will get later, and the level or promotion needed for it.</summary>
    public void SetSkillButton(SkillUnlockCondition coming, LocalHeroData hero)
    {
        Show(Row(coming.SkillId), coming.SkillLevel, hero, isLocked: true, showLevel: false);
        awaited = coming;
        Level?.Text = StageOf(coming, hero);
    }

    /// <summary>Shows a skill that doesn't belong to a hero.</summary>
    public void SetSkillButton(int skillId, int level) => Show(Row(skillId), level, null, isLocked: false, showLevel: true);

    /// <summary>Shows a free slot, in which the hero can learn a skill.</summary>
    public void SetEmpty(LocalHeroData hero)
    {
        Show(null, None, hero, isLocked: false, showLevel: false);
        SkillIcon.SpriteName = "SkillStudyPlus";
        SkillName.Text = Util._T("LOC_UI_SKILL_CAN_STUDY_NAME");
    }

    /// <summary>Shows a locked slot, which ignores taps.</summary>
    public void SetLockCondition(LocalHeroData hero, string condition)
    {
        Show(null, None, hero, isLocked: true, showLevel: false);
        LockCondition?.Text = condition;
        Node.GetOrAdd<HitArea>().Enabled = false;
    }

    public void Hide(LocalHeroData hero)
    {
        SetEmpty(hero);
        Node.Active = false;
    }

    protected override void OnWake() => Events.Of(this).Click.Set(Tapped);

    private static HeroSkillSkillData Row(int skillId) => HeroSkillSkillTable.Instance.findById(skillId) ?? new HeroSkillSkillData { ID = skillId };

    /// <summary>Returns a short text that says when the hero gets the skill.</summary>
    private static string StageOf(SkillUnlockCondition coming, LocalHeroData hero)
    {
        const string Words = "LOC_UI_SKILL_SLOT_OPENS";
        if (coming.UnlockType == SkillUnlockType.TYPE_LEVEL)
            return Util.Fill(Words, Wording.Level(coming.Parameter), "");
        var isPromotion = coming.UnlockType == SkillUnlockType.TYPE_STAR_LEVEL;
        var star = isPromotion ? coming.Parameter / 10 : coming.Parameter;
        var promotion = isPromotion ? coming.Parameter % 10 : 0;
        return Util.Fill(Words, LocalHeroData.GetStringLockCondition(star, hero.BaseHeroData.Class), HeroTexts.Promotion(promotion));
    }

    private void Show(HeroSkillSkillData? skill, int skillLevel, LocalHeroData? hero, bool isLocked, bool showLevel)
    {
        SkillId = skill?.ID ?? None;
        level = skillLevel;
        HeroData = hero;
        SkillData = null;
        awaited = null;
        SkillIcon.SpriteName = skill?.IconID ?? "";
        SkillIcon.Gray = SkillLock.Node.Active = isLocked;
        SkillIcon.Alpha = isLocked ? Faint : 1;
        CastType.SpriteName = skill == null ? "" : $"SkillType_{(int)skill.SlotType}";
        SkillName.Text = skill == null ? "" : Util._T(skill.Name);
        SkillName.Color = Const.GetItemNameColorByStar(skill?.Star ?? 0);
        Level?.Text = showLevel ? Wording.Level(skillLevel, skill?.MaxLevel ?? 0) : "";
        LockCondition?.Text = "";
        Node.GetOrAdd<HitArea>().Enabled = true;
        Node.Active = true;
    }

    private void Tapped()
    {
        if (OnClick != null)
            OnClick(this);
        else if (awaited != null)
            MenuManager.Instance.showPage(PAGE_SKILL_INFO, awaited);
        else if (!IsEmpty)
            MenuManager.Instance.showPage(PAGE_SKILL_INFO, new MenuHelper.DataWrapper<int, int>(SkillId, SkillLevel));
    }
}
