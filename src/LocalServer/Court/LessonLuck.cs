using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;

namespace Hufu.LocalServer.Court;

/// <summary>
/// Random bonuses of a lesson, in which a hero trains an attribute or a skill. With a critical success, the hero gains several times the usual
/// experience. With an insight, the hero gains at least enough experience for the next level of this attribute or skill.
/// </summary>
internal readonly record struct LessonLuck(bool IsCrit, bool IsInsight)
{
    /// <summary>Students with more luck than this have a higher chance of an insight.</summary>
    private const int CommonLuck = 80;

    /// <summary>Factor by which a teacher increases the chance of an insight. Applies to all lessons, because each of them has a teacher.</summary>
    private const int ByTeacher = 2;

    /// <summary>Decides at random which bonuses a lesson gets.</summary>
    public static LessonLuck Roll(Player player, HeroFacts student, float critPercent, float extraCritPercent, float insightPercent)
    {
        var chance = player.Realm.Chance;
        var byLuck = 1 + Math.Max(student.Luck - CommonLuck, 0) / 100;
        var isCrit = chance.NextDouble() * 100 < critPercent + Math.Max(extraCritPercent, 0);
        var isInsight = chance.NextDouble() * 100 < byLuck * ByTeacher * insightPercent;
        return new LessonLuck(isCrit, isInsight);
    }

    public uint Apply(uint experience, int critTimes, uint missing)
    {
        var gain = IsCrit ? experience * (uint)critTimes : experience;
        return IsInsight ? Math.Max(gain, missing) : gain;
    }
}
