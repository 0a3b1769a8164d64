/*
 * Handles three kinds of lessons, which all start with Begin. It finds both heroes, uses up one of
 * the player's lessons and starts both rests, so it must run just once per lesson. Study then
 * draws prizes and hands them to GiftAnswers.Befriend. StudyProperty and StudySkill instead pick a
 * table row, roll LessonLuck, add the experience to the student and finish with End. The class
 * keeps no state: it lives in Lessons, Friendships and the student's HeroInfo.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Skills;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Court;

/// <summary>
/// Lets a player's hero take a lesson from a hero who lives in a mansion. The lesson brings awards, or improves an attribute or a skill. Both heroes
/// must rest afterwards.
/// </summary>
internal static class StudyAnswers
{
    /// <summary>Lets a hero take a lesson that brings random awards.</summary>
    [Answers(MessageId.ReqHeroStudy, IsAwaited = true)]
    public static void Study(Player player, ReqHeroStudy request)
    {
        const uint FriendshipPoints = 5;
        var (teacher, student) = Begin(player, request.HeroClass, request.HeroId);
        var tables = player.Realm.Tables;
        var own = tables.Get<HeroHeroClassTable>().findById(Recruiting.Card(player, student).Class)!;
        // A student of 4 stars with a teacher of 5 gets grade -1. If both are of the same class,
        // the grade is 0 + 1 = 1. The row with the nearest difference applies, so a grade beyond
        // the table's range still finds one.
        var grade = own.Star - teacher.Star + (own.ID == teacher.ID ? 1 : 0);
        var shares = tables.Get<HeroLearningTable>().filter(_ => true).MinBy(row => Math.Abs(row.HeroStarDifference - grade))!.LearnAwardPercent;
        var manuals = teacher.PropertyBookID
            .Select(book => new AwardItem { Type = (uint)AwardItemType.ITEM, Id = (uint)book, Num = (uint)teacher.PropertyBookNum });
        // Zip pairs these prizes with the row's percentages by position, so their order must match
        // the table's. They are functions so that a prize is only worked out when it is drawn, and
        // anew for each draw.
        Func<IEnumerable<AwardItem>>[] prizes =
        [
            () => Treasury.Reckon(player, teacher.LearnAwardItem).Items,
            () => manuals,
            () => Treasury.Reckon(player, teacher.LearnAwardDynamic).Items,
        ];
        var odds = prizes.Zip(shares).ToArray();
        // The number of draws is read here, before Befriend adds points, so friendship gained in
        // this lesson can't change it.
        var draws = Enumerable.Range(0, player.Get<Friendships>().Terms(request.HeroClass).LearnAwardChance);
        // First is the function in the picked pair, which is called here; it isn't LINQ's First.
        // The draws run lazily while Befriend merges the items.
        GiftAnswers.Befriend(player, teacher, FriendshipPoints, draws.SelectMany(_ => player.Realm.Chance.Pick(odds, prize => prize.Second).First()));
        player.Did(GoalType.LEARN_PROPERTY);
    }

    [Answers(MessageId.ReqStudyProperty)]
    public static StudyPropertyAck StudyProperty(Player player, ReqStudyProperty request)
    {
        var (teacher, student) = Begin(player, request.HeroClass, request.HeroId);
        // Types count from 1, the lists below from 0: type 3 becomes index 2, wisdom. An index
        // outside Learnable yields 0 and is refused in the next line.
        var kind = (int)request.Type - 1;
        Refusal.Unless(teacher.Learnable.ElementAtOrDefault(kind) == 1, ErrorCode.WrongType);
        var tables = player.Realm.Tables;
        var facts = new HeroFacts(player, student);
        var master = player.Realm.Land.HeroClass(request.HeroClass)!;
        // The order must match the request's types, because kind is the index. A positive lead
        // means that the teacher is better than the student.
        float[] leads =
        [
            master.Strength.Lv - facts.Strength, master.Leadership.Lv - facts.Leadership, master.Wisdom.Lv - facts.Wisdom,
            master.Charm.Lv - facts.Charm, master.Luck.Lv - facts.Luck,
        ];
        var lesson = tables.Get<HeroLearnPropertyTable>().findByDifference((int)leads[kind]) ?? throw new Refusal(ErrorCode.ExceedUpperLimit);
        var (gathered, need) = Training.Progress(player, student, kind);
        // The chance of an insight depends on the progress in percent: 30 of 120 points give 25.
        // Without a matching row it is 0.
        var band = tables.Get<HeroLearnPropertyExpInsightTable>().findByExp((int)(100 * gathered / need))?.Insight ?? 0;
        var luck = LessonLuck.Roll(player, facts, lesson.CritBase, lesson.LearnPropertyCritAdd(facts), band);
        // With 50 points, a factor of 3 and 90 points missing, a critical success gives 150, an
        // insight alone gives 90, and both give 150.
        var gain = luck.Apply((uint)lesson.LearnPropertyExp(facts), lesson.CritTimes, need - gathered);
        Training.Gain(player, student, kind, gain);
        End(player, teacher, lesson.Friendship, lesson.GeneralSoul);
        player.Did(GoalType.LEARN_PROPERTY);
        return new StudyPropertyAck
        {
            HeroId = request.HeroId, HeroClass = request.HeroClass, Type = request.Type, Property = gain, IsCrit = luck.IsCrit, IsInsight = luck.IsInsight,
        };
    }

    [Answers(MessageId.ReqStudySkill)]
    public static StudySkillAck StudySkill(Player player, ReqStudySkill request)
    {
        var (teacher, student) = Begin(player, request.HeroClass, request.HeroId);
        Refusal.Unless(teacher.SkillID.Contains((int)request.SkillId), ErrorCode.NoThisSkill);
        var skill = SkillTraining.Find(student, request.SkillId) ?? throw new Refusal(ErrorCode.NoThisSkill);
        var tables = player.Realm.Tables;
        var facts = new HeroFacts(player, student);
        var rules = SkillRules.Of(player, request.SkillId);
        Refusal.Unless(skill.SkillLevel < rules.TopLevel, ErrorCode.ExceedUpperLimit);
        var lesson = tables.Get<HeroLearnSkillTable>().row(0);
        // The current level is the index of the experience needed for the next one. The check
        // against TopLevel must therefore come first.
        var need = (uint)rules.Curve.Exp[skill.SkillLevel];
        var band = tables.Get<HeroLearnSkillExpInsightTable>().findByExp((int)(100 * skill.SkillExp / need))?.Insight ?? 0;
        var luck = LessonLuck.Roll(player, facts, lesson.CritBase, lesson.LearnSkillCritAdd(facts), band);
        var gain = luck.Apply((uint)lesson.LearnSkillExp(facts), lesson.CritTimes, need - skill.SkillExp);
        SkillTraining.Gain(skill, rules, (int)gain);
        SkillTraining.Announce(player, student, skill);
        End(player, teacher, lesson.Friendship, lesson.GeneralSoul);
        player.Did(GoalType.LEARN_SKILL);
        // Goals for LEARN_PROPERTY count all three kinds of lessons, not only those that train an
        // attribute.
        player.Did(GoalType.LEARN_PROPERTY);
        return new StudySkillAck
        {
            HeroId = request.HeroId, HeroClass = request.HeroClass, SkillId = request.SkillId, Exp = gain, IsCrit = luck.IsCrit, IsInsight = luck.IsInsight,
        };
    }

    private static (HeroHeroClassData Teacher, HeroInfo Student) Begin(Player player, uint heroClass, ulong hero)
    {
        var teacher = Mansions.Host(player, heroClass);
        var student = HeroAnswers.Own(player, hero);
        Refusal.Unless(player.Realm.Left(student.CdTime) == 0, ErrorCode.DoTaskHeroInCD);
        player.Get<Lessons>().Spend(heroClass);
        // This is the same end time that RestAnswers clears for Rest.AfterWork. The friendship
        // with the teacher sets its length.
        student.CdTime = player.Realm.Now + (uint)player.Get<Friendships>().Terms(heroClass).StudentLearnCD;
        return (teacher, student);
    }

    /// <summary>Ends a lesson: adds friendship with the teacher, and souls that help to recruit the teacher.</summary>
    private static void End(Player player, HeroHeroClassData teacher, int friendship, int souls)
    {
        player.Get<HeroSouls>().Add((uint)teacher.ID, (uint)souls);
        GiftAnswers.Befriend(player, teacher, (uint)friendship, []);
        // Callers add the student's experience before End, so listeners to this event see the new
        // values.
        player.Report(new HeroGrown());
    }
}
