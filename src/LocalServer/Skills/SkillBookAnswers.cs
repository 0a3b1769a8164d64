using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Skills;

/// <summary>
/// Answers the requests by which a player gets skill books: combining the collected pages of a book, letting a hero forget a skill, and letting a
/// retiring hero write down their skills.
/// </summary>
internal static class SkillBookAnswers
{
    private const uint GoldToForget = 1;
    private const int TopGrade = 8;

    /// <summary>
    /// Number of blank books of a skill's grade that a retiring hero needs to write down this skill for certain. With only one such book, the skill
    /// may be lost. A single blank book of a higher grade is also enough.
    /// </summary>
    private const int BlanksToBeSure = 2;

    private const double ChanceWithFewerBlanks = 0.5;

    [Answers(MessageId.CSReqSkillFragment)]
    public static SCSkillFragmentAck Pages(Player player) => new() { Skillfragment = { player.Get<SkillPages>().Show() } };

    [Answers(MessageId.CSComposeSkillBookReq)]
    public static CSComposeSkillBookReq Compose(Player player, CSComposeSkillBookReq request)
    {
        var book = SkillRules.Of(player, request.Id).Book;
        player.Get<SkillPages>().Take(request.Id, (uint)Bag.Row(player, book).ExtraValue2);
        Bag.Put(player, book, 1);
        return request;
    }

    /// <summary>
    /// Removes a learnt skill from a hero. In return for the experience that the hero had gained in this skill, the player gets pages or books.
    /// </summary>
    [Answers(MessageId.CSForgetSkill)]
    public static CSForgetSkill Forget(Player player, CSForgetSkill request)
    {
        var hero = HeroAnswers.Own(player, request.Herouid);
        var skill = SkillTraining.Find(hero, request.Skillid) ?? throw new Refusal(ErrorCode.NoThisSkill);
        Refusal.Unless(skill.SkillType == SkillRules.Learnt, ErrorCode.CanNotForgetSkill);
        player.Pay(CurrencyType.GOLD, GoldToForget);
        hero.Skills.Remove(skill);
        player.Report(new HeroGrown());

        var rules = SkillRules.Of(player, skill.SkillId);
        var experience = (int)skill.SkillExp + rules.Curve.Exp.Take((int)skill.SkillLevel).Sum();
        if (experience < rules.Curve.SkillBookExpNeed)
        {
            player.Get<SkillPages>().Add(skill.SkillId, (uint)(1 + (rules.Curve.SkillPageExpNeed > 0 ? experience / rules.Curve.SkillPageExpNeed : 0)));
            return request;
        }

        Bag.Put(player, rules.Book, 1);
        experience -= rules.Curve.SkillBookExpNeed;
        var kinds = player.Realm.Tables.Get<ItemPropTable>().filter(item => item is { Type: ItemType.ITEM_SKILL_BOOK_EXP, ExtraValue: > 0 });
        foreach (var notes in kinds.OrderByDescending(item => item.ExtraValue))
            Bag.Put(player, (uint)notes.ID, (uint)Math.DivRem(experience, notes.ExtraValue, out experience));
        return request;
    }

    /// <summary>
    /// Lets a hero retire. Before that, the hero writes their skills into blank books from the player's bag. The player gets the written books. If
    /// there are too few blank books, some skills may be lost.
    /// </summary>
    [Answers(MessageId.ReqWriteSkillBook)]
    public static WriteSkillBookAck Write(Player player, ReqWriteSkillBook request)
    {
        var hero = HeroAnswers.Own(player, request.HeroId);
        Refusal.Unless(!BusyHeroes.Of(player).Contains(hero.Udid), ErrorCode.HeroIsInTeam);
        Refusal.Unless(request.Items.Count > 0 && player.Heroes.Count > 1, ErrorCode.WrongNumber);
        var blanks = new Dictionary<int, int>();
        foreach (var item in request.Items)
        {
            var stack = Bag.Own(player, item.Uid, item.Num);
            var row = Bag.Row(player, stack.Id);
            Refusal.Unless(row.Type == ItemType.ITEM_EMPTY_BOOK_SKILL, ErrorCode.ItemTypeError);
            Bag.Take(player, stack, item.Num);
            blanks[row.ExtraValue] = blanks.GetValueOrDefault(row.ExtraValue) + (int)item.Num;
        }

        var reply = new WriteSkillBookAck();
        foreach (var book in Written(player, hero, blanks))
        {
            Bag.Put(player, book, 1);
            reply.Items.Add(new ItemInfo { Id = book, Num = 1 });
        }
        Recruiting.Dismiss(player, hero);
        return reply;
    }

    /// <summary>Returns the skill books that a retiring hero writes.</summary>
    private static IEnumerable<uint> Written(Player player, HeroInfo hero, Dictionary<int, int> blanks)
    {
        var skillsByGrade = hero.Skills.Select(skill => SkillRules.Of(player, skill.SkillId)).ToLookup(skill => skill.Row.Star);
        var spareIfSure = 0;
        var spare = 0;
        for (var grade = TopGrade; grade >= 0; grade--)
        {
            var given = blanks.GetValueOrDefault(grade);
            var skills = skillsByGrade[grade].Count();

            // Number of blank books of this grade that the hero needs to write down all skills of this grade for certain. Each skill needs two blank
            // books of this grade, or a single blank book left over from a higher grade.
            var need = BlanksToBeSure * (skills - spareIfSure);
            foreach (var skill in skillsByGrade[grade])
            {
                if (given >= need || (spare + given > 0 && player.Realm.Chance.NextDouble() < ChanceWithFewerBlanks))
                    yield return skill.Book;
            }
            spareIfSure = skills == 0 || skills < spareIfSure ? spareIfSure + given - skills : Math.Max(0, given - need);
            spare = Math.Max(0, spare + given - skills);
        }
    }
}
