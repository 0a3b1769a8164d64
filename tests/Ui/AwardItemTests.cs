using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Tests.Ui;

/// <summary>Award lists reuse their entries. Checks that a reused entry shows nothing of its previous award.</summary>
public sealed class AwardItemTests
{
    [Fact]
    public void An_award_entry_that_shows_a_currency_loses_the_soldier_icon_of_the_hero_before()
    {
        var node = new Node("Award");
        var entry = node.Add<AwardItemUI>();
        entry.LegionType = new Node("LegionType", node).Add<Sprite>();
        entry.LegionType.SpriteName = "HeroBefore";
        entry.init(AwardItemType.COIN, 250, 0, isOpenGetWay: false, isext: 0, isShodeBuyButton: true, isChangeFrame: true);
        Assert.Empty(entry.LegionType.SpriteName);
        node.DestroyNow();
    }
}
