using System.Diagnostics.CodeAnalysis;
using Hufu.Game.Design;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// A hero with their card, levels, attributes and battle values. The heroes that the player owns come from the server. The client creates all other
/// heroes, for example opponents.
/// </summary>
public sealed partial class LocalHeroData : IHeroAttributes
{
    private static readonly HeroHeroData noCard = new() { Class = -1 };

    private readonly Dictionary<COEffectType, (float Percent, float Addition)> externEffects = [];
    private Countdown cooldown;
    private Countdown adventureCooldown;

    public LocalHeroData() => localBuffData = new LocalEffectBuffData(this);

    /// <summary>The hero's skills, in the order in which they were learnt.</summary>
    public List<LocalHeroSkillData> HeroSkills { get; } = [];

    /// <summary>The hero's bonuses, for example from cities or weapons.</summary>
    public LocalEffectBuffData localBuffData { get; }

    /// <summary>The hero's future cards, the next one first. Each awakening replaces the hero's card with the next card.</summary>
    public List<HeroHeroData> Parents { get; } = [];

    /// <summary>
    /// The hero's earlier cards, the oldest one first. With each awakening, a hero gets a new card, so this list has one card for each past
    /// awakening.
    /// </summary>
    public List<HeroHeroData> Children { get; } = [];

    /// <summary>Ids of the fates (bonuses for certain heroes who fight together) that the hero gets in the next battle.</summary>
    public List<int> ActiveFates { get; } = [];

    /// <summary>The server's id of the hero. Only heroes of the player have one; it is 0 for opponents.</summary>
    public long UID { get; set; }

    /// <summary>If this hero is an opponent from the enemy table, the id of their row there. Otherwise 0.</summary>
    public int EnemyDataId { get; private set; }

    /// <summary>The hero's card, which is a row of the table of heroes. If the table doesn't contain the card, this is an empty row.</summary>
    [AllowNull]
    public HeroHeroData BaseHeroData
    {
        get;
        set
        {
            field = value ?? noCard;
            FindParentsAndChildren();
            IsUpdateProperty();
        }
    } = noCard;

    /// <summary>How much health the hero has lost, as a fraction from 0 to 1. Doesn't include the losses of the hero's soldiers.</summary>
    public float HeroLostHp { get; set; }

    /// <summary>The share of the hero's soldiers that is lost, from 0 to 1.</summary>
    public float SoldierLostHp { get; set; }

    /// <summary>Experience that the hero has gained since reaching the current level.</summary>
    public int HeroExp { get; set; }

    public int HeroLevel { get; set => Change(ref field, value); }

    /// <summary>
    /// The hero's promotion level. Each promotion raises the level by 1. An awakening gives the hero another star and resets the level to 0.
    /// </summary>
    public int HeroStarLevel { get; set => Change(ref field, value); }

    /// <summary>Points that the hero has added to their strength by learning.</summary>
    public int ExtraStrength { get; set => Change(ref field, value); }

    public int ExtraLeadership { get; set => Change(ref field, value); }

    public int ExtraWisdom { get; set => Change(ref field, value); }

    public int ExtraCharm { get; set => Change(ref field, value); }

    public int ExtraLuck { get; set => Change(ref field, value); }

    /// <summary>Experience that the hero has gained towards the next point of <see cref="ExtraStrength"/>.</summary>
    public int ExtraStrengthExp { get; set; }

    public int ExtraLeadershipExp { get; set; }

    public int ExtraWisdomExp { get; set; }

    public int ExtraCharmExp { get; set; }

    public int ExtraLuckExp { get; set; }

    public int Strength => BaseHeroData.Strength + ExtraStrength + localBuffData.Points.Strength;

    public int Leadership => BaseHeroData.Leadership + ExtraLeadership + localBuffData.Points.Leadership;

    public int Wisdom => BaseHeroData.Wisdom + ExtraWisdom + localBuffData.Points.Wisdom;

    public int Charm => BaseHeroData.Charm + ExtraCharm + localBuffData.Points.Charm;

    public int Luck => BaseHeroData.Luck + ExtraLuck + localBuffData.Points.Luck;

    /// <summary>Seconds until the hero can be sent on another quest.</summary>
    public int CdTime
    {
        get => cooldown.Left;
        set => cooldown = Countdown.Of(value);
    }

    /// <summary>Seconds until the hero can be sent on another adventure.</summary>
    public int AdvCdTime
    {
        get => adventureCooldown.Left;
        set => adventureCooldown = Countdown.Of(value);
    }

    public SexType Sex => Character?.Sex ?? Enemy?.Sex ?? 0;

    public int Force => Character?.Force ?? Enemy?.Force ?? 0;

    public int CardForce => Character?.CardForce ?? Enemy?.CardForce ?? 0;

    private HeroHeroClassData? Character => BaseHeroData.Class == 0 ? null : HeroHeroClassTable.Instance.findById(BaseHeroData.Class);

    private EnemyEnemyData? Enemy => EnemyDataId == 0 ? null : EnemyEnemyTable.Instance.findById(EnemyDataId);

    /// <summary>Updates the hero with the data that the server has sent. Bonuses and lost health stay as they are.</summary>
    public void UpdateHero(HeroInfo info)
    {
        if (BaseHeroData.ID != info.Id || BaseHeroData == noCard)
            BaseHeroData = FindCard((int)info.Id);
        UID = (long)info.Udid;
        HeroExp = (int)info.Exp;
        HeroLevel = (int)info.Level;
        HeroStarLevel = (int)info.StarLevel;
        (ExtraStrength, ExtraStrengthExp) = Read(info.ExtraStrength, ExtraStrength, ExtraStrengthExp);
        (ExtraLeadership, ExtraLeadershipExp) = Read(info.ExtraLeadership, ExtraLeadership, ExtraLeadershipExp);
        (ExtraWisdom, ExtraWisdomExp) = Read(info.ExtraWisdom, ExtraWisdom, ExtraWisdomExp);
        (ExtraCharm, ExtraCharmExp) = Read(info.ExtraCharm, ExtraCharm, ExtraCharmExp);
        (ExtraLuck, ExtraLuckExp) = Read(info.ExtraLuck, ExtraLuck, ExtraLuckExp);
        CdTime = (int)info.CdTime;
        AdvCdTime = (int)info.NewadvcdTime;
        HeroSkills.Clear();
        HeroSkills.AddRange(info.Skills.Select(LocalHeroSkillData.Of));
        IsUpdateProperty();
    }

    /// <summary>
    /// Creates a copy for previews and battles. The copy is as wounded as this hero and has the same bonuses. Both share the same skill objects.
    /// </summary>
    public LocalHeroData ShallowClone()
    {
        var copy = CopyGrowth();
        copy.HeroSkills.AddRange(HeroSkills);
        copy.cooldown = cooldown;
        copy.HeroLostHp = HeroLostHp;
        copy.SoldierLostHp = SoldierLostHp;
        copy.EnemyDataId = EnemyDataId;
        copy.ActiveFates.AddRange(ActiveFates);
        foreach (var (type, effect) in externEffects)
            copy.externEffects.Add(type, effect);
        copy.localBuffData.CopyFrom(localBuffData);
        return copy;
    }

    /// <summary>
    /// Creates a copy with full health and without bonuses. It has its own skill objects, so changing them doesn't affect this hero.
    /// </summary>
    public LocalHeroData Clone()
    {
        var copy = CopyGrowth();
        copy.HeroSkills.AddRange(HeroSkills.Select(static skill => skill.Clone()));
        copy.CdTime = CdTime;
        copy.AdvCdTime = AdvCdTime;
        return copy;
    }

    /// <summary>Removes the bonuses that the hero was given for the last battle.</summary>
    public void ClearExternEffects() => externEffects.Clear();

    /// <summary>Adds a bonus for the next battle. Bonuses of the same type are added up.</summary>
    public void AddExternEffect(COEffectType eff, float percent, float addition)
    {
        var sum = externEffects.GetValueOrDefault(eff);
        externEffects[eff] = (sum.Percent + percent, sum.Addition + addition);
    }

    public float GetExternEffect(COEffectType eff, out float addition)
    {
        (var percent, addition) = externEffects.GetValueOrDefault(eff);
        return percent;
    }

    private static HeroHeroData FindCard(int id) => HeroHeroTable.Instance.findById(id) ?? new HeroHeroData { ID = id, Class = -1 };

    private static (int Level, int Exp) Read(HeroAttr? attribute, int level, int exp) =>
        attribute == null ? (level, exp) : ((int)attribute.Lv, (int)attribute.Exp);

    private LocalHeroData CopyGrowth() => new()
    {
        BaseHeroData = BaseHeroData,
        UID = UID,
        HeroExp = HeroExp,
        HeroLevel = HeroLevel,
        HeroStarLevel = HeroStarLevel,
        ExtraStrength = ExtraStrength,
        ExtraLeadership = ExtraLeadership,
        ExtraWisdom = ExtraWisdom,
        ExtraCharm = ExtraCharm,
        ExtraLuck = ExtraLuck,
        ExtraStrengthExp = ExtraStrengthExp,
        ExtraLeadershipExp = ExtraLeadershipExp,
        ExtraWisdomExp = ExtraWisdomExp,
        ExtraCharmExp = ExtraCharmExp,
        ExtraLuckExp = ExtraLuckExp,
    };

    private void Change(ref int field, int value)
    {
        if (field == value)
            return;
        field = value;
        IsUpdateProperty();
    }
}
