using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using static Hufu.Battle.GameBattleConfig;

namespace Hufu.Battle;

/// <content>What only heroes do: they gather action points and cast skills, one at a time.</content>
public partial class SoldierControllerBase
{
    private const float AutoSkillInterval = 5;

    private readonly List<HeroSkill> activeSkills = [];
    private readonly List<HeroSkill> passiveSkills = [];
    private float autoSkillTimer;
    private float apRecoverTimer;
    private float passiveSkillTimer;

    /// <summary>Null for soldiers.</summary>
    public LocalHeroData? HeroData { get; private set; }

    public float Ap { get; internal set => field = Math.Clamp(value, 0, MAX_AP); }

    /// <summary>The hero's active skills, at first sorted by priority. A skill moves to the end of the list after it was cast.</summary>
    public IReadOnlyList<HeroSkill> ActiveHeroSkills => activeSkills;

    /// <summary>The hero's own passive skills and those added by buffs.</summary>
    public IReadOnlyList<HeroSkill> PassiveHeroSkills => passiveSkills;

    /// <summary>The skill that the hero is casting, or null.</summary>
    public HeroSkill? CurrentActiveHeroSkill { get; private set; }

    public bool IsSpecialAttack => CurrentActiveHeroSkill != null;

    /// <summary>Whether the hero casts active skills only on command.</summary>
    public bool ManualCastSkill { get; set; }

    public HeroSkillReleaseAnimation ReleaseAnimation => new(this);

    /// <summary>Name of the effect that marks the hero on the ground.</summary>
    public string IndicatorName => field ??= $"Sfx{Legion.CampName}HeroIndicator{Const.GetSoldierTypeName(Legion.SoldiersOfLegion)}";

    /// <summary>Adds a passive skill that a buff gives the hero. Returns null if the hero already has it or if it can't be created.</summary>
    internal HeroSkill? AddExternPassiveSkill(int id, int level)
    {
        foreach (var own in passiveSkills)
        {
            if (own.Id != id)
                continue;
            Log.Error($"Extern Passive Skill {id} Already Exists!");
            return null;
        }

        if (HeroData!.GenerateHeroSkill(id, level) is not { } data)
            return null;
        passiveSkills.Add(new HeroSkill(data, this));
        return passiveSkills[^1];
    }

    internal void RemoveExternPassiveSkill(HeroSkill skill)
    {
        passiveSkills.Remove(skill);
        Fight.Skills.Triggers.Unregister(skill);
    }

    internal void PreloadSkillEffectsAndProjectiles(BattlePreloads preloads)
    {
        foreach (var skill in activeSkills.Concat(passiveSkills))
            skill.PreloadEffects(preloads);
        preloads.PreloadProjectile(HeroData!.BaseHeroData.HeroProjectile);
    }

    private void InitHeroData(LocalHeroData hero)
    {
        HeroData = hero;
        Ap = hero.GetInitialAp();
        var skills = hero.HeroSkills.Where(static skill => skill.IsBattleSkill).Select(skill => new HeroSkill(skill, this)).ToList();
        passiveSkills.AddRange(skills.Where(static skill => skill.IsPassive));
        activeSkills.AddRange(skills.Where(static skill => !skill.IsPassive).OrderBy(static skill => skill.Priority));
    }

    /// <summary>Updates action points and skills. Returns true if the hero has begun to cast a skill and can do nothing else in this step.</summary>
    private bool UpdateHero()
    {
        UpdateApRecover();
        passiveSkillTimer -= Fight.StepSeconds;
        foreach (var skill in activeSkills)
            skill.UpdateTimer();
        CheckAutoSkill();
        if (IsAttacking || IsSpecialAttack || FindSkillToCast() is not { } next)
            return false;
        CastHeroSkill(next);
        return CurrentActiveHeroSkill is { IsAttendSkill: false } || !IsAlive || Legion.IsHidden;
    }

    private void UpdateApRecover()
    {
        if ((apRecoverTimer += Fight.StepSeconds) < AP_RECOVER_TIME)
            return;
        apRecoverTimer -= AP_RECOVER_TIME;
        Ap += Tuning.Hero.ApRecoverRate + AP_RECOVER_CHARM_RATIO * HeroData!.Charm;
    }

    private void CheckAutoSkill()
    {
        if (ManualCastSkill || IsSpecialAttack || (autoSkillTimer += Fight.StepSeconds) < AutoSkillInterval)
            return;
        autoSkillTimer = 0;
        if (Legion.CheckBuffStatus(LegionBuffStatus.SILENT))
            return;
        foreach (var skill in activeSkills)
        {
            if (skill.IsReady() && skill.CheckCondition())
                skill.MarkAsCast();
        }
    }

    /// <summary>
    /// Returns the next skill to cast, or null. Active skills come first. A passive skill is only returned if enough time has passed since the last
    /// one.
    /// </summary>
    private HeroSkill? FindSkillToCast()
    {
        if (activeSkills.Find(static skill => skill.IsWaitingToBegin) is { } active)
            return active;
        if (passiveSkillTimer > 0 || passiveSkills.Find(static skill => skill.IsWaitingToBegin) is not { } passive)
            return null;
        passiveSkillTimer = BATTLE_PASSIVE_SKILL_CD;
        return passive;
    }

    private void CastHeroSkill(HeroSkill skill)
    {
        CurrentActiveHeroSkill = skill;
        if (!skill.IsInstant)
        {
            Move(Vector3.Zero);
            RVO.EnableRotation = false;
            Face(Target == null ? Forward : Target.Position - Position);
        }

        Fight.Listener.SkillBegan(skill);
        skill.Begin();
        Fight.Statistics.Cast(skill);
        Fight.Skills.Triggers.TriggerSkillCast(skill);
        if (skill.IsInstant)
            EndHeroSkill();
    }

    private void UpdateCast()
    {
        if (CurrentActiveHeroSkill?.Update() == true)
            EndHeroSkill();
    }

    private void EndHeroSkill()
    {
        if (CurrentActiveHeroSkill is not { } skill)
            return;
        skill.End();
        CurrentActiveHeroSkill = null;
        RVO.EnableRotation = true;
        if (activeSkills.Remove(skill))
            activeSkills.Add(skill);
    }
}
