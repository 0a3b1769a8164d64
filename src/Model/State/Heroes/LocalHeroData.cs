using System.Diagnostics.CodeAnalysis;
using Hufu.Game.Design;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// One hero: its card, how far it has grown and what it is worth in battle. The player's own heroes follow the records of
/// the server; opponents and previews are made on the spot.
/// </summary>
public sealed partial class LocalHeroData : IHeroAttributes
{
    private static readonly HeroHeroData noCard = new() { Class = -1 };

    private readonly Dictionary<COEffectType, (float Percent, float Addition)> externEffects = [];
    private Countdown cooldown;
    private Countdown adventureCooldown;

    public LocalHeroData() => localBuffData = new LocalEffectBuffData(this);

    /// <summary>The skills in the order in which the hero got them.</summary>
    public List<LocalHeroSkillData> HeroSkills { get; } = [];

    /// <summary>The bonuses that reach the hero from outside its own growth.</summary>
    public LocalEffectBuffData localBuffData { get; }

    /// <summary>Forms of the card that the hero can still reach, the nearest first.</summary>
    public List<HeroHeroData> Parents { get; } = [];

    /// <summary>Forms of the card that the hero has left behind, the earliest first: one for each awakening.</summary>
    public List<HeroHeroData> Children { get; } = [];

    /// <summary>The fates that strengthen the hero in the battle that is being set up.</summary>
    public List<int> ActiveFates { get; } = [];

    /// <summary>The server's id of an owned hero; 0 for opponents.</summary>
    public long UID { get; set; }

    /// <summary>The enemy row that an opponent was made from; 0 for others.</summary>
    public int EnemyDataId { get; private set; }

    /// <summary>The hero's card. One that the tables don't know is an empty row that belongs to no hero class.</summary>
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

    /// <summary>The lost part of the hero's own health, from 0 to 1.</summary>
    public float HeroLostHp { get; set; }

    /// <summary>The lost part of its soldiers, from 0 to 1.</summary>
    public float SoldierLostHp { get; set; }

    /// <summary>Experience on the way to the next level.</summary>
    public int HeroExp { get; set; }

    public int HeroLevel { get; set => Change(ref field, value); }

    /// <summary>The promotions within the card's star.</summary>
    public int HeroStarLevel { get; set => Change(ref field, value); }

    /// <summary>Points that the hero has learnt, as are the next four.</summary>
    public int ExtraStrength { get; set => Change(ref field, value); }

    public int ExtraLeadership { get; set => Change(ref field, value); }

    public int ExtraWisdom { get; set => Change(ref field, value); }

    public int ExtraCharm { get; set => Change(ref field, value); }

    public int ExtraLuck { get; set => Change(ref field, value); }

    /// <summary>Experience on the way to the next point, as are the next four.</summary>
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

    /// <summary>Seconds until the hero can be sent out again.</summary>
    public int CdTime
    {
        get => cooldown.Left;
        set => cooldown = Countdown.Of(value);
    }

    /// <summary>The same for adventures.</summary>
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

    /// <summary>Takes over the server's record. Bonuses and lost health are none of its business and stay.</summary>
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

    /// <summary>A copy for previews and battles: it has the same skill records and bonuses, but no adventure cool-down.</summary>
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

    /// <summary>A copy of the hero by itself: unhurt, with skill records of its own and without bonuses.</summary>
    public LocalHeroData Clone()
    {
        var copy = CopyGrowth();
        copy.HeroSkills.AddRange(HeroSkills.Select(static skill => skill.Clone()));
        copy.CdTime = CdTime;
        copy.AdvCdTime = AdvCdTime;
        return copy;
    }

    /// <summary>Forgets what the last battle gave the hero.</summary>
    public void ClearExternEffects() => externEffects.Clear();

    /// <summary>Adds a bonus for a battle; those of one kind are summed.</summary>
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
