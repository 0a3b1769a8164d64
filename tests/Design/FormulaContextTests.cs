/*
 * Checks table lookups that depend on more than the row itself: on the player, on a hero or on the
 * platform. Each test fills rows by hand, sets the player's or platform's state and compares
 * results. The constructor renews the player's data, and Dispose puts back the platform that was
 * there before.
 */
using Hufu.Game.Design;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Design.Tests;

public sealed class FormulaContextTests : IDisposable
{
    private readonly PlatformSDK platform = PlatformSDK.Instance;

    public FormulaContextTests() => PlayerData.Initialize(force: true);

    public void Dispose() => PlatformSDK.Initialize(platform);

    [Fact]
    public void Formulas_in_tables_can_use_values_of_the_player_and_the_hero()
    {
        PlayerData.Instance.PlayerLevel = 20;
        var award = new AwardAwardData { ExpCell = FormulaCell.Parse("(x.Level * 10 + x.Round) * x.Rate * x.Times") };
        // The level comes from the player and the rest from the context. With level 20 the result
        // is (200 + 1) * 1 = 201, so an unset Round counts as 1 and the factors change nothing.
        Assert.Equal(201, award.Exp(new AwardExpressionData()));
        Assert.Equal(205, award.Exp(new AwardExpressionData { Round = 5 }));

        var hero = new Hero();
        var lesson = new HeroLearnPropertyData { LearnPropertyExpCell = FormulaCell.Parse("x.Property + x.Wisdom + x.Student.Luck") };
        // Wisdom is read from the context itself and Luck through Student, yet both come from the
        // same hero: 100 + 3 + 5 = 108.
        Assert.Equal(100 + 3 + 5, lesson.LearnPropertyExp(new LearnPropertyExpressionData { Student = hero, Property = 100 }));
        var quest = new QuestQuestData { EffectCell = FormulaCell.Parse("x.Strength * 1.5") };
        Assert.Equal(1.5f, quest.Effect(new QuestExpressionData { Owner = hero }));
    }

    [Fact]
    public void Some_offers_of_a_tavern_appear_only_in_the_city_with_the_player_s_camp()
    {
        var table = new RecruitRecruitTable();
        table.add(new RecruitRecruitData { ID = 1, City = 5, InUse = true, CityOnly = true });
        table.add(new RecruitRecruitData { ID = 2, City = 5, InUse = true });
        table.add(new RecruitRecruitData { ID = 3, City = 5, CityOnly = true });
        PlayerData.Instance.CampCityId = 4;
        // Offer 1 needs the camp in city 5, which is in city 4 at first. Offer 3 isn't in use, so
        // it stays hidden even after the camp has moved.
        Assert.Equal([2], table.findByCity(5).Select(offer => offer.ID));
        PlayerData.Instance.CampCityId = 5;
        Assert.Equal([1, 2], table.findByCity(5).Select(offer => offer.ID));
    }

    [Fact]
    public void Recharge_items_have_a_price_and_a_store_product_of_the_platform()
    {
        ShopProductInfoTable.Instance.add(new ShopProductInfoData { ID = 9, Price = 30 });
        ShopProductTable.Instance.add(new ShopProductData { ID = 9, PlatformId = 1, ProductId = "one" });
        // Both products share ID 9, so the platform number has to decide between them.
        ShopProductTable.Instance.add(new ShopProductData { ID = 9, PlatformId = 2, ProductId = "two", LocalePrice = "30" });
        var row = new ShopRechargeData { ProductInfoId = 9 };
        PlatformSDK.Initialize(new Store(2));
        Assert.Equal((30, "two", "30"), (row.Price(), row.ProductId(), row.LocalePrice()));
        PlatformSDK.Initialize(new Store(3));
        // Platform 3 has no product, which gives an empty text, and a row without product
        // information costs 0. Neither may throw.
        Assert.Equal((0, ""), (new ShopRechargeData().Price(), row.ProductId()));
        // The rows went into the shared tables and would be found by later tests.
        TableBase.ClearInstances();
    }

    /// <summary>
    /// Supplies just the platform number. Login doesn't call its callback, so this class doesn't
    /// suit tests that wait for a login.
    /// </summary>
    private sealed class Store(int number) : PlatformSDK
    {
        public override int SourceId => 0;

        public override int PlatformId => number;

        public override void Login(bool auto, LoginCallback callback)
        {
        }
    }

    /// <summary>
    /// Each attribute has its own value, so a formula that reads the wrong one gives a different
    /// sum.
    /// </summary>
    private sealed class Hero : IHeroAttributes
    {
        public int Strength => 1;

        public int Leadership => 2;

        public int Wisdom => 3;

        public int Charm => 4;

        public int Luck => 5;
    }
}
