/*
 * Checks that list rows and item boxes can be filled repeatedly, and that a gift row weighs a
 * present by the hero's taste. One page is built from a layout text, its parts are found by type,
 * and the test fills them directly with the played ruler's items. The page is built anew for a
 * test and destroyed after it, while the ruler's game is shared through the fixture.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Play.Tests.Common;

/// <summary>Tests the rows and boxes of item lists.</summary>
public sealed class ItemRowTests(PlayedRuler game) : IClassFixture<PlayedRuler>, IDisposable
{
    private const string Layout = "page Rows\n  sprite 1200x400 paper\n  gift-row 0,0\n  prop-row -420,0 silk\n  itembox 420,0 silk";

    private readonly Node page = LayoutBuilder.Build(LayoutParser.Parse("rows", Layout), new Node("Rows"), static node => node.Get<Panel>()!.Depth = 500);

    public void Dispose() => page.Parent!.DestroyNow();

    [Fact]
    public void Reused_rows_show_the_last_item_and_a_present_counts_by_the_heros_taste()
    {
        var player = PlayerData.Instance;
        var books = player.GetPropListOfType(ItemType.ITEM_BOOK_EXP);
        var row = page.GetInChildren<PropListProp>()!;
        var box = page.GetInChildren<PropItemBox>()!;
        var giftRow = page.GetInChildren<GiftListGift>()!;
        // The same row and box take one book after another, so anything left over from an earlier
        // book would show in the checks on the last one, books[^1].
        foreach (var book in books)
        {
            row.InitBagPropData(book);
            box.Init(book, varisChangeNameColor: true);
        }

        var hero = HeroHeroClassTable.Instance.find(static hero => hero.Interest is [> 1, ..])!;
        var gifts = player.GetPropListOfType(ItemType.ITEM_GIFT);
        var liked = gifts.Find(gift => gift.BasePropData.ExtraID == hero.GiftType[0])!;
        var other = gifts.Find(gift => !hero.GiftType.Contains(gift.BasePropData.ExtraID))!;
        // Drops any friendship stored with this hero, so no earlier progress plays into the 100%
        // expected for the plain gift.
        player.HeroFriendship.Remove(hero.ID);
        giftRow.InitGiftData(other, hero.ID);
        Assert.Equal(($"+{other.BasePropData.ExtraValue} (100%)", false), (giftRow.GiftFriendship.Text, giftRow.GiftInterest.Node.Active));
        giftRow.InitGiftData(liked, hero.ID);
        Assert.True(giftRow.GiftInterest.Node.Active && giftRow.FriendShipValue > liked.BasePropData.ExtraValue);

        game.Settle();
        PlayedGame.Keep("item-rows");
        var last = books[^1].BasePropData;
        Assert.All([row.PropTexture, box.Icon!], icon => Assert.Same(ResourceManager.getItemIcon((uint)last.ID), icon.Texture));
        Assert.EndsWith($"+{last.ExtraValue}", box.ExpNumber!.Text, StringComparison.Ordinal);
    }
}
