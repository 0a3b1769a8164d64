using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;

namespace Hufu.LocalServer.Skills;

/// <summary>What the tables say about one skill.</summary>
internal sealed record SkillRules(HeroSkillSkillData Row, HeroSkillLevelUpData Curve)
{
    /// <summary>The kinds of a hero's skills: that of his card, and that from a book.</summary>
    public const uint Own = 1;
    public const uint Learnt = 2;

    private const int BookOfSkill = 10_000;

    /// <summary>The item of its book.</summary>
    public uint Book => (uint)(Row.ID + BookOfSkill);

    public int TopLevel => Math.Min(Row.MaxLevel, Curve.Exp.Length);

    public static SkillRules Of(Player player, long skill)
    {
        var tables = player.Realm.Tables;
        var row = tables.Get<HeroSkillSkillTable>().findById((int)skill) ?? throw new Refusal(ErrorCode.NoThisSkill);
        return new SkillRules(row, tables.Get<HeroSkillLevelUpTable>().findById(row.LevelUpCurveID) ?? new HeroSkillLevelUpData { Exp = [] });
    }
}
