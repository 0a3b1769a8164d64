using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// A skill of a hero in a fight. When the player, the computer or a trigger has chosen the skill, the hero casts it as soon as possible.
/// </summary>
public sealed class HeroSkill
{
    /// <summary>Duration of a cast if the hero's figure has no clip for it.</summary>
    private const float DefaultSeconds = 1;

    private static readonly string[] substituteClips = ["skillshifa", "skilltuci"];

    private readonly SkillExpressionData condition;
    private readonly HeroSkillAction?[] actions;
    private readonly string clipName = "";
    private readonly ClipData clip = new(0);
    private float cdTimer;
    private int nextAction;

    internal HeroSkill(LocalHeroSkillData skill, SoldierControllerBase owner)
    {
        Data = skill.BaseSkillData;
        Level = skill.SkillLevel;
        Owner = owner;
        condition = new SkillExpressionData(owner);
        ReleaseEffectName = $"Sfx{owner.Legion.CampName}HeroSkillReleaseStar{Data.Star}";
        var library = owner.Fight.Skills;
        var model = HeroSkillSkillModelTable.Instance.findById(Data.SkillModel);
        actions = [.. (model?.Actions ?? []).Select(library.CreateAction)];
        Trigger = HeroSkillTrigger.Create(model?.Trigger ?? 0, this);
        if (Trigger != null)
        {
            library.Triggers.Register(Trigger);
        }
        else
        {
            Priority = (int)Number(Data.SkillParam1);
            Cd = Number(Data.SkillParam2);
            Cost = Data.CastCost;
        }

        ResetCd();
        if (!IsInstant)
            (clipName, clip) = FindClip(owner.Fight.Content.Figures.HeroClips);
    }

    public HeroSkillSkillData Data { get; }

    public SoldierControllerBase Owner { get; }

    public int Id => Data.ID;

    public int Level { get; }

    public string Name => Util._T(Data.Name);

    public string Desc => LocalHeroSkillData.RenderDesc(Data.Desc, Level);

    public string Icon => Data.IconID;

    /// <summary>Name of the visual effect on the hero who casts the skill. Empty if there is none.</summary>
    public string EffectName => Data.EffectName;

    /// <summary>Name of an additional effect during the cast. The effect depends on the side of the battle and on the skill's star rank.</summary>
    public string ReleaseEffectName { get; }

    public string SoundGroup => Data.SoundGroup;

    public string HeroSoundName => Data.HeroSoundTypeName;

    /// <summary>Cost in action points.</summary>
    public int Cost { get; }

    public float Cd { get; }

    /// <summary>If several skills are ready, the one with the lowest number is cast first.</summary>
    public int Priority { get; }

    /// <summary>Whether the skill has no animation. Casting such a skill takes no time, and only its first action runs.</summary>
    public bool IsInstant => Data.AnimName == "";

    public bool IsPassive => Trigger != null;

    /// <summary>Whether the skill is cast when the hero joins the fight. Such a cast doesn't interrupt a march.</summary>
    public bool IsAttendSkill => Trigger?.Type == SkillTriggerType.ATTEND;

    public bool IsWaitingToBegin { get; private set; }

    public bool IsCasting { get; private set; }

    /// <summary>Share of the cooldown that has passed, from 0 to 1.</summary>
    public float CDPrecent => Cd > 0 ? Math.Min(1, cdTimer / Cd) : 1;

    public float RestCD => Math.Max(0, Cd - cdTimer);

    /// <summary>Duration of a cast in seconds.</summary>
    public float AnimationTime => clip.Seconds;

    /// <summary>Seconds since the cast began.</summary>
    public float AnimationTimer { get; private set; }

    /// <summary>Whether the hero is alive and no buff prevents them from casting.</summary>
    public bool IsNormalStatus => Owner is { IsAlive: true, Legion: var legion } && !legion.CheckBuffStatus(LegionBuffStatus.CHAOS)
        && !legion.CheckBuffStatus(LegionBuffStatus.MAD) && !legion.CheckBuffStatus(LegionBuffStatus.SILENT);

    public bool CanCast => IsNormalStatus && IsReady();

    internal HeroSkillTrigger? Trigger { get; }

    public bool CheckTypes(SkillType type) => (Data.Types & 1 << (int)type) != 0;

    public bool IsReady() => cdTimer > Cd && Owner.Ap >= Cost;

    /// <summary>Returns whether casting the skill makes sense now, according to its condition in the design tables.</summary>
    public bool CheckCondition() => Data.ConditionCell.Test(condition);

    /// <summary>
    /// Marks the skill for casting, pays its cost and starts the cooldown. Does nothing if the skill is already waiting or being cast.
    /// </summary>
    internal void MarkAsCast()
    {
        if (IsWaitingToBegin || IsCasting)
            return;
        IsWaitingToBegin = true;
        cdTimer = 0;
        Owner.Ap -= Cost;
    }

    internal void ResetCd() => cdTimer = Cd;

    internal void UpdateTimer() => cdTimer += IsWaitingToBegin ? 0 : Fight.StepSeconds;

    internal void PreloadEffects(BattlePreloads preloads)
    {
        if (EffectName != "")
            preloads.PreloadSceneSfx(ReleaseEffectName);
        preloads.PreloadSceneSfx(EffectName);
        preloads.PreloadSceneSfx(Data.DamageEffectName);
        foreach (var action in actions)
            action?.PreloadChain(this, preloads);
    }

    internal void Begin()
    {
        IsWaitingToBegin = false;
        IsCasting = true;
        AnimationTimer = 0;
        nextAction = 0;
        if (IsInstant)
            EventHappens();
        else if (clipName != "")
            Owner.Animation.Play(clipName, clip);
    }

    /// <summary>Advances the cast by one step. Returns true when it is over.</summary>
    internal bool Update()
    {
        AnimationTimer += Fight.StepSeconds;
        while (IsCasting && nextAction < clip.Events.Length && clip.Events[nextAction] <= AnimationTimer)
            EventHappens();
        return AnimationTimer > AnimationTime;
    }

    internal void End() => IsCasting = false;

    /// <summary>Returns the number in a table cell, or 0 if the cell doesn't contain a number.</summary>
    private static float Number(string cell) => float.TryParse(cell, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private (string Name, ClipData Clip) FindClip(Dictionary<string, ClipData> clips)
    {
        if (substituteClips.Prepend(Data.AnimName).FirstOrDefault(clips.ContainsKey) is { } name)
            return (name, clips[name]);
        Log.Warning($"Animation {substituteClips[^1]} Not Found!");
        return ("", new ClipData(DefaultSeconds) { Events = [.. actions.Select((_, i) => DefaultSeconds * (i + 1) / (actions.Length + 1))] });
    }

    private void EventHappens()
    {
        try
        {
            if (nextAction++ < actions.Length)
                actions[nextAction - 1]?.StartExecute(this, Owner.Target);
        }
        catch (Exception error) when (Owner.Fight.CanReport)
        {
            Owner.Fight.ReportBattleException(error);
        }
    }
}
