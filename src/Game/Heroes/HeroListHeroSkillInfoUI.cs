using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Shows a hero's skills on a card, the best one at the top.</summary>
public sealed class HeroListHeroSkillInfoUI : Component
{
    /// <summary>One row for each skill that a hero can have, from bottom to top. Names and Levels have the same order.</summary>
    public Node[] Rows;

    public Label[] Names;
    public Label[] Levels;

    private readonly List<LocalHeroSkillData> skills = [];

    /// <summary>The topmost visible row. This is the last one, because <see cref="Rows"/> is ordered from bottom to top.</summary>
    public Node? Top => Rows.LastOrDefault(static row => row.Active);

    public static Color GetSkillColor(int star) => Color.Parse(star switch
    {
        3 => "2DBAFF",
        4 => "ED36FF",
        _ => "FFB310",
    });

    public void InitSkillInfo(LocalHeroData hero)
    {
        skills.Clear();
        if (Player.GetHeroByUid(hero.UID) is { } owned)
            skills.AddRange(owned.HeroSkills);
        else if (HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class) is { } row)
            skills.AddRange(SkillsOf(hero, row));
        skills.Sort(static (a, b) => (a.BaseSkillData.Star, a.SkillLevel, a.SkillExp).CompareTo((b.BaseSkillData.Star, b.SkillLevel, b.SkillExp)));
        for (var i = 0; i < Names.Length; i++)
        {
            Rows[i].Active = Names[i].Node.Active = Levels[i].Node.Active = i < skills.Count;
            if (i >= skills.Count)
                continue;
            Names[i].Text = Util._T(skills[i].BaseSkillData.Name);
            Names[i].Color = GetSkillColor(skills[i].BaseSkillData.Star);
            Levels[i].Text = Wording.Level(skills[i].SkillLevel);
        }
    }

    private static IEnumerable<LocalHeroSkillData> SkillsOf(LocalHeroData hero, HeroHeroClassData row) =>
        row.SkillID.Select((id, i) => hero.GenerateHeroSkill(id, i < row.SkillLevel.Length ? row.SkillLevel[i] : 1)).OfType<LocalHeroSkillData>();
}
