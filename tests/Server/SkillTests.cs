/*
 * Sends skill requests to a local server and checks the error codes, the pushed messages and what
 * the bag holds afterwards. A hero test first calls Recruit, which puts a hero into the world
 * directly, and then Use, which spends an item on that hero. Items are looked up by id in the
 * start data, and each lookup needs exactly one stack with that id.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Checks that the servers enforce the rules for skill books, whatever the client sends.</summary>
public sealed class SkillTests : RulerTest
{
    /// <summary>
    /// Id of the hero in these tests. The hero has skill 1003 from the start and gets skill 1032 at level 10. Books can teach the hero one other
    /// skill, or two after the third promotion.
    /// </summary>
    private const uint HuangZhong = 5;

    /// <summary>
    /// Place 5 is the one a valid request uses in the next test, so the rows with 5 fail because of
    /// the skill. Book 11052 goes with skill 1052, for example, so asking it for 1051 is refused.
    /// </summary>
    [Theory]
    [InlineData(11052, 1052, 6, ErrorCode.SkillLearnLocationIsNotEnough)]
    [InlineData(11052, 1052, 2, ErrorCode.SkillLearnLocationIsNotEnough)]
    [InlineData(11052, 1051, 5, ErrorCode.ItemHasNoTheSkill)]
    [InlineData(11003, 1003, 5, ErrorCode.HeroCanNotLearnTheSkill)]
    [InlineData(11032, 1032, 5, ErrorCode.HeroCanNotLearnTheSkill)]
    [InlineData(12001, 2001, 5, ErrorCode.HeroCanNotLearnTheSkill)]
    [InlineData(5501, 0, 0, ErrorCode.NoThisSkill)]
    public void A_book_that_does_not_fit_is_refused_and_kept(uint book, uint skill, uint place, ErrorCode refusal)
    {
        Assert.Equal(refusal, Use(Recruit(starLevel: 0), book, skill, place));
        Assert.Equal(start.Items.Items.Single(stack => stack.Id == book).Num, test.World.Look(SampleNames.Ruler, player => Bag.Stack(player, book)!.Num));
    }

    [Fact]
    public void A_learnt_skill_is_sent_before_its_hero_and_blocks_its_place()
    {
        var hero = Recruit(starLevel: 3);
        Assert.Equal(ErrorCode.NoError, Use(hero, 11004, 1004, 5));
        // Comparing the whole sequence checks the order and that each message came once. Recruit
        // has cleared the pushes that recruiting caused.
        Assert.Equal([MessageId.UpdateSkill, MessageId.ReqHero], game.Pushes.Select(push => push.Type).Where(type => type is MessageId.UpdateSkill or MessageId.ReqHero));
        Assert.Equal(ErrorCode.ThePosHaveSkill, Use(hero, 11052, 1052, 5));
        Assert.Equal(ErrorCode.HeroCanNotLearnTheSkill, Use(hero, 11002, 1002, 6));
        // The same item gave NoThisSkill with skill 0 above. Naming the learnt skill 1004 leads to
        // the other error.
        Assert.Equal(ErrorCode.ItemTypeError, Use(hero, 5501, 1004, 0));
        Assert.Equal(ErrorCode.CanNotForgetSkill, game.Ask(MessageId.CSForgetSkill, new CSForgetSkill { Herouid = hero, Skillid = 1003 }).Error);
    }

    [Fact]
    public void Pages_make_a_book_only_when_there_are_enough()
    {
        var request = new CSComposeSkillBookReq { Id = 1006 };
        game.Ask<CSComposeSkillBookReq>(MessageId.CSComposeSkillBookReq, request);
        // The first book leaves a Value of 1, too little for the same request to succeed again.
        Assert.Equal(new SkillFragment { Skillid = 1006, Value = 1 }, game.Pushed<SCSkillFragmentNtf>(MessageId.SCSkillFragmentNtf).Skillfragment.Single());
        Assert.Equal(ErrorCode.ItemNotEnough, game.Ask(MessageId.CSComposeSkillBookReq, request).Error);

        game.Ask(MessageId.ReqUseItem, new ReqUseItem { ItemId = start.Items.Items.Single(stack => stack.Id == 5507).Uid, Num = 1 });
        Assert.Single(game.Pushed<SCSkillFragmentNtf>(MessageId.SCSkillFragmentNtf).Skillfragment);
    }

    private ulong Recruit(uint starLevel)
    {
        ulong hero = 0;
        test.World.Arrange(SampleNames.Ruler, player => hero = Recruiting.Give(player, HuangZhong, starLevel: starLevel).Udid);
        // Asks once so that pushes caused by the change are in before the list is cleared.
        // Otherwise they could mix with those of the test.
        game.Ask(MessageId.ReqGetPushSet);
        game.Pushes.Clear();
        return hero;
    }

    private ErrorCode Use(ulong hero, uint book, uint skill, uint place) => game.Ask(MessageId.ReqHeroUseItem, new ReqHeroUseItem
    {
        HeroId = hero,
        ItemId = { start.Items.Items.Single(stack => stack.Id == book).Uid },
        Num = { 1 },
        Skillid = skill,
        Pos = place,
    }).Error;
}
