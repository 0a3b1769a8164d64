using System.Diagnostics.CodeAnalysis;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// A hero who lives in a city, where players can take lessons from them or fight a duel with them. The heroes in players' teams are separate: see
/// <see cref="LocalHeroData"/>.
/// </summary>
public sealed class LocalHeroClassData
{
    private static readonly HeroHeroClassData nobody = new();

    public List<LocalHeroSkillData> HeroSkills { get; } = [];

    /// <summary>Level that heroes have when the player meets them in a city. It is the same for all heroes.</summary>
    public int HeroLevel => 50;

    public int Strength { get; set; }

    public int Leadership { get; set; }

    public int Wisdom { get; set; }

    public int Charm { get; set; }

    public int Luck { get; set; }

    public int StrengthExp { get; set; }

    public int LeadershipExp { get; set; }

    public int WisdomExp { get; set; }

    public int CharmExp { get; set; }

    public int LuckExp { get; set; }

    /// <summary>Id of the city where the hero lives.</summary>
    public int CityID { get; set; }

    public HeroClassState State { get; set; }

    /// <summary>The hero's table row. If the table doesn't contain the hero, this is an empty row.</summary>
    [AllowNull]
    public HeroHeroClassData BaseHeroData { get; set => field = value ?? nobody; } = nobody;

    /// <summary>Updates the hero with a message from the server. Attributes and skills that the message doesn't contain stay as they are.</summary>
    public void UpdateHero(HeroClassInfo info)
    {
        BaseHeroData = HeroHeroClassTable.Instance.findById((int)info.ClassId);
        if (info.Strength is { } strength)
        {
            Strength = (int)strength.Lv;
            StrengthExp = (int)strength.Exp;
        }

        if (info.Leadership is { } leadership)
        {
            Leadership = (int)leadership.Lv;
            LeadershipExp = (int)leadership.Exp;
        }

        if (info.Wisdom is { } wisdom)
        {
            Wisdom = (int)wisdom.Lv;
            WisdomExp = (int)wisdom.Exp;
        }

        if (info.Charm is { } charm)
        {
            Charm = (int)charm.Lv;
            CharmExp = (int)charm.Exp;
        }

        if (info.Luck is { } luck)
        {
            Luck = (int)luck.Lv;
            LuckExp = (int)luck.Exp;
        }

        CityID = (int)info.CityId;
        State = (HeroClassState)info.State;
        foreach (var record in info.Skills)
            UpdateSkill(record);
    }

    private void UpdateSkill(HeroClassSkill record)
    {
        if (record.SkillId == 0)
            return;
        var skill = HeroSkills.Find(held => held.BaseSkillData.ID == record.SkillId);
        if (skill == null)
            HeroSkills.Add(skill = new LocalHeroSkillData());
        skill.UpdateSkill(record);
    }
}
