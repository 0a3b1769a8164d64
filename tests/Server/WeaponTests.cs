/*
 * Forges gear for one ruler and checks what strengthening, merging, wearing and recasting do to
 * it. Give sets the coins and stones to known amounts, Forge makes a piece through the client, and
 * Piece and the local functions read the result from the world. Refused compares the ruler's
 * belongings before and after a request that must fail. The last test needs no client and calls
 * WeaponAnswers on a new player.
 */
using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Weapons;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests forging, improving and wearing weapons. Requests that can't be paid or aren't allowed must change nothing.</summary>
public sealed class WeaponTests : RulerTest
{
    /// <summary>
    /// Spear is the kind of piece to forge; the other two are items in the bag, whose amounts Give
    /// sets.
    /// </summary>
    private const uint Spear = 1, Stone = 5401, RecastStone = 5402;

    [Fact]
    public void Levels_and_stars_make_a_piece_and_its_wearer_stronger()
    {
        Give(1000);
        var piece = Forge();
        var other = Forge();
        var hero = test.World.Look(SampleNames.Ruler, static ruler => ruler.Heroes.Last().Udid);
        // Power without the piece, measured first as the base for all later comparisons.
        var bare = Power();
        game.Ask<EquipWearAck>(MessageId.EquipWearReq, new EquipWearReq { EquipUid = piece, HeroUid = hero });
        var armed = Power();
        var better = game.Ask<EquipData>(MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = piece, Num = 3 });
        var strong = Power();
        // The merge uses up the second piece: its id comes back in the answer, and a push tells
        // the client to delete it.
        var merged = game.Ask<EquipMergeAck>(MessageId.EquipMergeReq, new EquipMergeReq { Id = piece, Id1 = other });
        Assert.Equal((3u, 1u, other), (better.Strengthen, merged.Data.Star, merged.Id1));
        // Wearing, strengthening and merging must each add power, so the four values rise
        // strictly.
        Assert.True(bare < armed && armed < strong && strong < Power());
        Assert.Equal(other, game.Pushed<EquipDel>(MessageId.EquipDel).Equipid);

        // Sends the same request twice. The second one must have no further effect.
        for (var i = 0; i < 2; i++)
            game.Ask<EquipWearAck>(MessageId.EquipWearReq, new EquipWearReq { EquipUid = piece });
        // A request without a hero takes the piece off, which brings the hero back to exactly his
        // first value.
        Assert.Equal(bare, Power());

        int Power() => test.World.Look(SampleNames.Ruler, ruler => HeroWorth.Of(ruler, [ruler.Heroes.Find(hero)!])[0].Power);
    }

    [Fact]
    public void Recasting_leaves_locked_properties_alone_and_waits_for_the_rulers_choice()
    {
        Give(1000);
        var id = Forge();
        // With the first property locked, a recast may draw only the second.
        game.Ask(MessageId.EquipLockEff, new EquipLockEff { EquipUid = id, Idx = 1, Flag = 1 });
        var old = Piece(id).Teffs.ToArray();
        // There is nothing to choose before a first recast.
        Assert.Equal(ErrorCode.WeaponSelectErr, game.Ask(MessageId.EquipResetEffSelectReq, new EquipResetEffSelectReq { Id = id, Issave = true }).Error);
        // Declines first and accepts after that. As declining leaves the piece as it was, the old
        // properties are still the right comparison in the second round.
        foreach (var isSaved in (bool[])[false, true])
        {
            var drawn = Assert.Single(game.Ask<EquipData>(MessageId.EquipResetEffReq, new EquipResetEffReq { Id = id, Islock = true }).Preeffs);
            Assert.Equal(2, drawn.Idx);
            // A drawn property is only an offer: the piece keeps its own until the choice is made.
            Assert.Equal(old, Piece(id).Teffs);
            var chosen = game.Ask<EquipData>(MessageId.EquipResetEffSelectReq, new EquipResetEffSelectReq { Id = id, Issave = isSaved });
            Assert.Equal([old[0], isSaved ? drawn : old[1]], chosen.Teffs);
        }

        // Both properties are locked now, so a recast has nothing left to draw.
        game.Ask(MessageId.EquipLockEff, new EquipLockEff { EquipUid = id, Idx = 2, Flag = 1 });
        Assert.Equal(ErrorCode.WeaponRandomMax, game.Ask(MessageId.EquipResetEffReq, new EquipResetEffReq { Id = id, Islock = true }).Error);
    }

    [Fact]
    public void A_refused_request_about_gear_costs_nothing()
    {
        var piece = Forge();
        var twin = Forge();
        var worn = Piece(static weapon => weapon.Herouid != 0).Id;
        var hero = test.World.Look(SampleNames.Ruler, static ruler => ruler.Heroes.Last().Udid);
        // A request for more levels than possible is refused as a whole, not carried out up to the
        // limit.
        Refused(ErrorCode.WeaponStrengThenMax, 1000, MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = piece, Num = 99 });
        Refused(ErrorCode.WeaponSelectErr, 1000, MessageId.EquipMergeReq, new EquipMergeReq { Id = piece, Id1 = piece });
        Refused(ErrorCode.WeaponSelectErr, 1000, MessageId.EquipMergeReq, new EquipMergeReq { Id = piece, Id1 = worn + 1 });
        Refused(ErrorCode.NoThisWeapon, 1000, MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = 1 });
        Refused(ErrorCode.NoThisWeapon, 1000, MessageId.EquipForgeReq, new EquipForgeReq { Equipid = 999 });
        // From here the stones are 0 while the coins stay plentiful, so the missing items are the
        // reason for the refusal.
        Refused(ErrorCode.WeaponForgeItemNotEnough, 0, MessageId.EquipForgeReq, new EquipForgeReq { Equipid = Spear });
        Refused(ErrorCode.WeaponStrengThenItemNotEnough, 0, MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = piece });
        Refused(ErrorCode.WeaponStrengThenItemNotEnough, 0, MessageId.EquipResetEffReq, new EquipResetEffReq { Id = piece });
        // Must come after the requests above, which need the functions open. The last test forges,
        // strengthens and recasts at level 20, so 19 is just too low.
        test.World.Arrange(SampleNames.Ruler, static ruler => ruler.Record.Level = 19);
        Refused(ErrorCode.FunctionNotOpen, 1000, MessageId.EquipForgeReq, new EquipForgeReq { Equipid = Spear });
        Refused(ErrorCode.WeaponStrengThenLvNotOpen, 1000, MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = piece });
        Refused(ErrorCode.WeaponStarLvNotOpen, 1000, MessageId.EquipMergeReq, new EquipMergeReq { Id = piece, Id1 = twin });
        Refused(ErrorCode.WeaponSlotNotOpen, 1000, MessageId.EquipWearReq, new EquipWearReq { EquipUid = piece, HeroUid = hero });
    }

    [Fact]
    public void The_awards_of_earlier_goals_pay_for_forging_strengthening_and_recasting_gear() => test.World.Arrange(realm =>
    {
        const uint Glaive = 10;
        const int ChapterBefore = 6;
        var player = realm.Rulers.Create();
        var goals = realm.Tables.Get<GoalGoalsTable>();
        player.Record.Level = 20;
        var chapter = realm.Tables.Get<GoalChapterTable>().find(row => row.ID == ChapterBefore)!;
        // The new player gets the chapter's own award and the one of each of its goals, and has to
        // pay for the first piece with them.
        Earn([chapter.Award, .. chapter.Goals.Select(id => goals.find(goal => goal.ID == id)!.AwardID)]);
        var piece = WeaponAnswers.Forge(player, new EquipForgeReq { Equipid = Glaive }).Equipuid;
        // Each step is paid before it is taken: the goal for forging pays for strengthening, and
        // the goal for strengthening pays for recasting. A step that throws fails the test.
        Earn(goals.find(goal => goal.Type == GoalType.EQUIP_FORGE)!.AwardID);
        WeaponAnswers.Strengthen(player, new EquipStrengthenReq { Id = piece });
        Earn(goals.find(goal => goal.Type == GoalType.EQUIP_STRENGTHEN)!.AwardID);
        WeaponAnswers.Recast(player, new EquipResetEffReq { Id = piece });

        void Earn(params int[] awards) => Array.ForEach(awards, award => player.Give(Treasury.Reckon(player, award)));
    });

    private void Refused(ErrorCode error, uint stones, MessageId type, IMessage request)
    {
        // The stones are given before the belongings are noted, so the gift itself is not seen as
        // a change.
        Give(stones);
        var before = Belongings();
        Assert.Equal(error, game.Ask(type, request).Error);
        Assert.Equal(before, Belongings());

        // Writes coins, items and weapons as one text, so a changed amount or property shows up as
        // well as a missing piece.
        string Belongings() => test.World.Look(SampleNames.Ruler, static ruler =>
            $"{ruler.Record.Coin} {string.Join(' ', ruler.Items)} {string.Join(' ', ruler.Get<Armoury>().Weapons)}");
    }

    private void Give(uint stones) => test.World.Arrange(SampleNames.Ruler, ruler =>
    {
        ruler.Record.Coin = 1_000_000;
        foreach (var item in new[] { Stone, RecastStone })
        {
            // Removes the old stack first, so the ruler ends up with exactly the given number and
            // not with that many more.
            if (Bag.Stack(ruler, item) is { } stack)
                ruler.Items.Remove(stack.Uid);
            Bag.Put(ruler, item, stones);
        }
    });

    private ulong Forge()
    {
        // Supplies the materials anew for each piece, so several pieces can be forged in a row.
        test.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 100, 5301);
        test.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 100, 5309);
        return game.Ask<EquipForgeAck>(MessageId.EquipForgeReq, new EquipForgeReq { Equipid = Spear }).Equipuid;
    }

    private EquipData Piece(ulong id) => Piece(weapon => weapon.Id == id);

    private EquipData Piece(Func<EquipData, bool> isMeant) =>
        test.World.Look(SampleNames.Ruler, ruler => ruler.Get<Armoury>().Weapons.First(isMeant).Clone());
}
