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

    /// <summary>Soldiers have none.</summary>
    public LocalHeroData? HeroData { get; private set; }

    public float Ap { get; internal set => field = Math.Clamp(value, 0, MAX_AP); }

    /// <summary>At first by their priority; each that has been cast goes to the end.</summary>
    public IReadOnlyList<HeroSkill> ActiveHeroSkills => activeSkills;

    /// <summary>His own and those that buffs have lent him.</summary>
    public IReadOnlyList<HeroSkill> PassiveHeroSkills => passiveSkills;

    /// <summary>The skill that he is casting.</summary>
    public HeroSkill? CurrentActiveHeroSkill { get; private set; }

    public bool IsSpecialAttack => CurrentActiveHeroSkill != null;

    /// <summary>He casts active skills only when he is told to.</summary>
    public bool ManualCastSkill { get; set; }

    public HeroSkillReleaseAnimation ReleaseAnimation => new(this);

    /// <summary>The effect that marks a hero on the ground.</summary>
    public string IndicatorName => field ??= $"Sfx{Legion.CampName}HeroIndicator{Const.GetSoldierTypeName(Legion.SoldiersOfLegion)}";

    /// <summary>Lends him a passive skill; none when he has it already.</summary>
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

    /// <summary>True when he has nothing else to do in this step.</summary>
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

    /// <summary>Active skills come first, and passive ones keep a distance from each other.</summary>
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
