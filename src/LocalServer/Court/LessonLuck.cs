using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;

namespace Hufu.LocalServer.Court;

/// <summary>
/// Random bonuses of a lesson. A critical success multiplies the gained experience. An insight gives at least the experience that is missing for the
/// next level.
/// </summary>
internal readonly record struct LessonLuck(bool IsCrit, bool IsInsight)
{
    /// <summary>
    /// Luck above this value raises a student's chance of an insight. For example, if the luck is 10 points above it, the chance is 22% instead of
    /// 20%.
    /// </summary>
    private const int CommonLuck = 80;

    /// <summary>
    /// With a teacher, an insight is twice as likely as with a book. An insight gives the student all the experience that is missing for the next
    /// level.
    /// </summary>
    private const int ByTeacher = 2;

    /// <summary>Decides at random which bonuses a lesson with a teacher gets.</summary>
    /// <param name="crit">Chance of a critical success, in percent.</param>
    /// <param name="moreCrit">Additional chance of a critical success, in percent.</param>
    /// <param name="insight">Base chance that the student reaches the next level at once, in percent. With a teacher, the actual chance is twice as
    /// high. If the student has high luck, it is even higher.</param>
    public static LessonLuck Roll(Player player, HeroFacts student, float crit, float moreCrit, float insight)
    {
        var chance = player.Realm.Chance;
        var byLuck = 1 + Math.Max(student.Luck - CommonLuck, 0) / 100;
        return new LessonLuck(chance.NextDouble() * 100 < crit + Math.Max(moreCrit, 0), chance.NextDouble() * 100 < byLuck * ByTeacher * insight);
    }

    public uint Apply(uint experience, int critTimes, uint missing)
    {
        var gain = IsCrit ? experience * (uint)critTimes : experience;
        return IsInsight ? Math.Max(gain, missing) : gain;
    }
}
