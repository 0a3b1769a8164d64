/*
 * Plays through the weapon pages by tapping their buttons and compares the player's data before
 * and after each stage. One test follows a single new piece from forging through strengthening,
 * recasting and merging to a hero and back. The other starts at a hero who already wears a weapon
 * and checks that the preview of an exchange agrees with the result. Steps build on each other, so
 * their order matters: a page must be open, and an earlier change made, before the next tap makes
 * sense.
 */
using System.Text.RegularExpressions;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Pages.Heroes;
using Hufu.Pages.Main;
using Hufu.Pages.Weapons;
using Hufu.Play.Tests.Teams;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Weapons;

/// <summary>Tests forging and improving weapons, and giving them to heroes.</summary>
public sealed class WeaponTests : TeamJourney
{
    /// <summary>
    /// Item ids as the bag knows them. Spear, in contrast, is the ID of a recipe row and also the
    /// EquipId of the piece forged from it.
    /// </summary>
    private const int Iron = 5301;
    private const int Stone = 5401;
    private const int RecastStone = 5402;
    private const int Spear = 1;

    private static LocalWeaponData Armoury => Player.WeaponData;

    [Fact]
    public void A_new_piece_is_forged_made_better_and_given_to_a_hero()
    {
        // 500 of each material covers the costs of all the steps below, so none is refused for
        // lack of them.
        foreach (var item in (uint[])[Iron, Stone, RecastStone])
            game.World.Give(LocalServer.SampleNames.Ruler, AwardItemType.ITEM, 500, item);
        var entrance = Enter();
        Keep("weapon-entrance");
        Tap(entrance.CreateButton);
        var forge = game.Await<WeaponForgeMainUI>(PAGE_WEAPON_FORGE_MAIN);
        Tap(Rows<WeaponCard>(forge.KindWrapContent).Single(static card => card.Face.Icon.Texture == ResourceManager.getWeaponIcon("ArmSpear")));
        Keep("weapon-forge");
        // Taken before the tap on the forge button, because the assertion below needs the stock
        // from before the price was paid.
        var count = Armoury.Weapons.Count;
        var iron = Held(Iron);
        var coins = Player.NormalMoney;
        var recipe = FormulaForgeTable.Instance.find(static row => row.ID == Spear)!;
        Tap(forge.ForgeButton);
        var success = game.Await<WeaponForgeSuccessUI>(PAGE_WEAPON_FORGE_SUCCESS);
        Keep("weapon-forged");
        Assert.Equal((count + 1, iron - recipe.Number1, coins - recipe.additional), (Armoury.Weapons.Count, Held(Iron), Player.NormalMoney));
        // Relies on the new piece being the last one listed. Its Id then serves to find it again
        // on every page.
        var made = Armoury.Weapons.Values.Last();
        // A fresh piece is of the forged kind, belongs to nobody (HeroUid 0) and has two effects,
        // which the recasting below depends on.
        Assert.Equal((Spear, 0L, 2), (made.EquipId, made.HeroUid, made.Effects.Count));
        Tap(success.OkButton);
        Back(PAGE_WEAPON_FORGE_MAIN);

        // A tap anywhere on the page's painting opens the list of weapons.
        PlayedGame.Tap(400, 200);
        var list = game.Await<WeaponListUI>(PAGE_WEAPON_LIST);
        Keep("weapon-list");
        Tap(Rows<WeaponCard>(list.PieceWrapContent).Single(card => card.Piece?.Id == made.Id));
        var detail = game.Await<WeaponDetailUI>(PAGE_WEAPON_DETAIL);
        Keep("weapon-strengthen");
        var attack = Piece().FEffect!.Valueadd;
        Tap(detail.Works[0].Button);
        Assert.Equal((1, true), (Piece().Strengthen, Piece().FEffect!.Valueadd > attack));

        Tap(detail.Tabs[1]);
        var recast = (WeaponRecasting)detail.Works[1];
        var kept = Piece().Effects[0];
        // Tapping a property holds on to it during recasting. Of the two effects the first is
        // kept, so just one new effect is drawn.
        Tap(recast.Properties[0]);
        Tap(recast.Button);
        Keep("weapon-recast");
        // The drawn effect waits in PreEffects and replaces the old one only when it is saved,
        // which also empties PreEffects.
        var drawn = Assert.Single(Piece().PreEffects);
        Tap(recast.SaveButton);
        Assert.Equal([kept, drawn], Piece().Effects);
        Assert.Empty(Piece().PreEffects);

        Tap(detail.Tabs[2]);
        Keep("weapon-merge");
        Tap(detail.Works[2].Button);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        Keep("weapon-merge-ask");
        game.Tap("YesButton");
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        game.Settle();
        Assert.Equal(1, Piece().Star);
        // Merging uses up another weapon: forging made count + 1, and the merge brings the number
        // back to count while the piece gains a star.
        Assert.Equal(count, Armoury.Weapons.Count);

        Tap(detail.ExchangeButton);
        var heroes = game.Await<WeaponSelectHeroUI>(PAGE_WEAPON_SELECT_HERO);
        Keep("weapon-heroes");
        // The first row of the page is expected to be the strongest hero, so he is worked out here
        // independently of the page.
        var hero = Player.Heroes.MaxBy(static hero => hero.GetCurrentPower())!;
        var power = hero.GetCurrentPower();
        Tap(Rows<WeaponWearer>(heroes.HeroWrapContent)[0]);
        game.AwaitGone(PAGE_WEAPON_SELECT_HERO);
        Assert.Equal(hero.UID, Piece().HeroUid);
        Keep("weapon-worn");
        var armed = hero.GetCurrentPower();
        Tap(detail.TakeOffButton);
        // HeroUid 0 means that nobody wears the piece. The power has to fall again, which shows
        // that the weapon counted towards it.
        Assert.Equal((0, true), (Piece().HeroUid, hero.GetCurrentPower() < armed));
        Assert.NotEqual(power, armed);

        // Looks the piece up again on each call, so that assertions see the current data even if
        // an update has replaced the object.
        WeaponItem Piece() => Armoury.GetWeaponByUid(made.Id)!;
    }

    [Fact]
    public void The_page_of_a_hero_leads_to_what_he_wears()
    {
        // Needs a hero who wears a weapon from the start; First throws if there is none.
        var hero = Player.Heroes.First(static hero => Armoury.GetWeaponByHeroAndType(hero.UID, WeaponPartType.WEAPON) != null);
        Tap(PlayedGame.Find<MainUI>(PAGE_MAIN).Node.AllBelow<Door>().Single(static door => door.Page == PAGE_HERO_LIST));
        game.Await(PAGE_HERO_LIST);
        Tap(Rows<HeroCard>(PlayedGame.Find<OwnedTab>(PAGE_HERO_LIST).CardWrapContent).Single(card => card.HeroData == hero));
        var info = game.Await<HeroInfoUI>(PAGE_HERO_INFO);
        Keep("weapon-hero-info");
        Tap(info.HeroWeaponBtn);
        var gear = game.Await<WeaponHeroInfoUI>(PAGE_WEAPON_HERO_INFO);
        Keep("weapon-hero");
        var worn = Armoury.GetWeaponByHeroAndType(hero.UID, WeaponPartType.WEAPON)!;
        // Adds an effect of value 1 for each row of the recast table, directly to the player's
        // local data. The worn weapon then has effects that another one lacks, so the exchange
        // below has losses to show as well as gains.
        worn.Effects.AddRange(FormulaRecastTable.Instance.filter(static _ => true)
            .Select(static row => new WeaponEffs(0, new CommonEffect { Eid = (uint)row.Attribute, Valueadd = 1 }, 0)));
        Tap(gear.Places[(int)WeaponPartType.HORSE]);
        Keep("weapon-hero-sums");
        // Effects of the same kind on several pieces are added up, so the visible rows are
        // compared with the merged effects and not with the number of pieces.
        Assert.Equal(LocalWeaponData.GetEffects([.. Armoury.GetWeaponsByHero(hero.UID)]).Count, gear.Sums.Count(static sum => sum.Node.Active));
        Tap(gear.Places[(int)WeaponPartType.WEAPON]);
        var other = Rows<WeaponCard>(gear.PieceWrapContent).First(static card => !card.Selected.Active);
        Tap(other);
        Keep("weapon-hero-compare");
        // Choosing another card is only a preview. The old weapon stays with the hero until the
        // wear button is tapped.
        Assert.Equal(hero.UID, worn.HeroUid);
        var promised = Totals();
        Assert.Contains(gear.Sums, static sum => sum.Node.Active && sum.Before.Active);
        Tap(gear.WearButton);
        game.See(Util.Fill("LOC_WEAPON_WORN", Util._T(hero.BaseHeroData.Name1), ""));
        Assert.Equal(0, Armoury.GetWeaponByUid(worn.Id)!.HeroUid);
        Assert.Equal(promised, Totals());
        var next = Armoury.GetWeaponByHeroAndType(hero.UID, WeaponPartType.WEAPON)!;
        Assert.Equal(next.Id, Rows<WeaponCard>(gear.PieceWrapContent).Single(static card => card.Selected.Active).Piece!.Id);
        Tap(gear.Places[(int)WeaponPartType.WEAPON]);
        // For the piece that the hero already wears, the same button takes it off.
        Tap(gear.WearButton);
        Assert.Equal(0, Armoury.GetWeaponByUid(next.Id)!.HeroUid);
        Tap(gear.Places[(int)WeaponPartType.HORSE]);
        Keep("weapon-hero-saddles");

        // Reads the visible sums as sorted lines, so that the order of the rows doesn't matter.
        // Anything in square brackets is cut out of the value: "[00ff00]+5[-]" becomes "+5", and a
        // colour in the preview can't make equal totals differ.
        string[] Totals()
        {
            var sums = gear.Sums.Where(static sum => sum.Node.Active);
            var totals = sums.Select(static sum => $"{sum.Name.Text} {Regex.Replace(sum.Value.Text, @"\[[^]]*\]", "")}");

            // Leave out effects with a total of 0. The test compares the totals in the preview with the totals after the weapon was changed. An
            // effect that the hero loses has a total of 0 in the preview, but isn't listed at all after the change.
            return [.. totals.Where(static total => !total.EndsWith(" +0", StringComparison.Ordinal)).Order()];
        }
    }

    /// <summary>
    /// An item that the player doesn't have has no entry, which counts as 0.
    /// </summary>
    private static int Held(int item) => Player.GetPropByid(item)?.Number ?? 0;

    private WeaponEntranceUI Enter()
    {
        Tap(PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[3]);
        return game.Await<WeaponEntranceUI>(PAGE_WEAPON_ENTRANCE);
    }
}
