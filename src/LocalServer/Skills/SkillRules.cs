using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;

namespace Hufu.LocalServer.Skills;

/// <summary>The rules for a skill in the design tables.</summary>
internal sealed record SkillRules(HeroSkillSkillData Row, HeroSkillLevelUpData Curve)
{
    /// <summary>
    /// Type of the skills that a hero has from the start or gets by awakening. All other skills are learnt from books and have the type <see
    /// cref="Learnt"/>.
    /// </summary>
    public const uint Own = 1;
    public const uint Learnt = 2;

    private const int BookOfSkill = 10_000;

    /// <summary>Item id of the skill's book.</summary>
    public uint Book => (uint)(Row.ID + BookOfSkill);

    public int TopLevel => Math.Min(Row.MaxLevel, Curve.Exp.Length);

    public static SkillRules Of(Player player, long skill)
    {
        var tables = player.Realm.Tables;
        var row = tables.Get<HeroSkillSkillTable>().findById((int)skill) ?? throw new Refusal(ErrorCode.NoThisSkill);
        return new SkillRules(row, tables.Get<HeroSkillLevelUpTable>().findById(row.LevelUpCurveID) ?? new HeroSkillLevelUpData { Exp = [] });
    }
}
