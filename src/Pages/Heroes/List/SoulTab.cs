using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Lists the heroes whose souls the player has collected, with the number of souls. Enough souls can be exchanged for the hero. If there are too few,
/// a click explains where to get more.
/// </summary>
public sealed class SoulTab : RosterTab
{
    public SoulGetHeroSfx Arrival;

    private List<int> classes = [];

    /// <summary>Returns the number of souls that the player must pay for the hero; null if the hero can't be bought with souls.</summary>
    public static int? Needed(int heroClass) => HeroGeneralSoulTable.Instance.findByStar(HeroOrder.StarOf(heroClass))?.Number;

    public static bool IsEnough(int heroClass) => Player.GetGeneralSoulByClass(heroClass) >= Needed(heroClass);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnGeneralSoulChanged, () => RefreshGeneralSoulList(fromStart: false));
        on.AtEnd(() => Arrival.Alive()?.OnClose());
    }

    protected override void Refresh() => RefreshGeneralSoulList(fromStart: true);

    protected override void Fill(Node cell, int index) => cell.Get<HeroListSoulEntry>()!.InitHeroData(classes[index]);

    protected override Node TapTarget(Node cell) => cell.Get<HeroListSoulEntry>()!.HireBtn.Node;

    protected override void Tapped(Node cell, int index)
    {
        var heroClass = classes[index];
        if (IsEnough(heroClass))
        {
            this.Ask(done => NetHelper.reqGeneralSoulExchangeHero(heroClass, done), (GeneralSoulExchangeHeroAck reply) => ShowGetHeroSfx((int)reply.HeroId));
            return;
        }

        var city = WorldData.Instance.GetHeroClass(heroClass)?.CityID ?? -1;
        MenuHelper.ShowGetWayMessageBoxUI(heroClass, SourceItemType.HERO_SOUL, city, AwardItemType.GENERALSOUL);
    }

    private void RefreshGeneralSoulList(bool fromStart)
    {
        var sorted = Player.GeneralSoul.Keys.OrderByDescending(static heroClass => (IsEnough(heroClass), HeroOrder.StarOf(heroClass), -heroClass));
        classes = sorted.KeepPlaces(fromStart ? [] : classes, static heroClass => heroClass);
        ShowCells(classes.Count, fromStart);
    }

    private void ShowGetHeroSfx(int heroClass)
    {
        if (Player.GetHeroesByClass(heroClass).FindLast(static hero => hero is { HeroLevel: 1, HeroStarLevel: 0 }) is not { } newcomer)
            return;
        Newcomers.Met(newcomer);
        Arrival.Init(newcomer);
        HeroUISounds.Play(heroClass, "APPEARANCE", is3D: false);
    }
}
