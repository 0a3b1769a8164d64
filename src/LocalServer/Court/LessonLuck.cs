using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;

namespace Hufu.LocalServer.Court;

/// <summary>How well a lesson went: a crit counts several times, an insight fills at least the level that was begun.</summary>
internal readonly record struct LessonLuck(bool IsCrit, bool IsInsight)
{
    /// <summary>Every point of luck above this adds a hundredth to the chance of an insight.</summary>
    private const int CommonLuck = 80;

    /// <summary>A teacher brings insights twice as often as a book.</summary>
    private const int ByTeacher = 2;

    /// <summary>The chances are per cent.</summary>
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
