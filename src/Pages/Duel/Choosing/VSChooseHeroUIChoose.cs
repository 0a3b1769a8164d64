/*
 * Lists the player's heroes other than the one already chosen. Refresh asks the duel page for that
 * hero by an event, sorts the rest and shows them in a wrapping list, whose cells Fill connects to
 * their heroes. A click on a card sends the choice back as another event, and OfferRest handles
 * heroes who still rest.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Duel;

/// <summary>The heroes who can fight the duel, strongest first. If a hero still has to rest, the player can pay to make them ready at once.</summary>
public sealed class VSChooseHeroUIChoose : SubPanel
{
    private const float FadeSeconds = 0.1f;

    public UIBetterWrapContent HeroWrapContent;
    public Node Nobody;

    private List<LocalHeroData> mHeroList = [];

    protected override void Refresh()
    {
        // Starts without a hero; the receiver of the event fills it in. If it stays null, no UID
        // matches and all heroes are listed.
        var chosen = new Const.VSChooseMyHeroData(null!);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_VS_CHOOSE_HERO_GET_MY_HERO, chosen);
        // Among equally strong heroes, those with fewer stars come first.
        mHeroList = [.. Player.Heroes.Where(hero => hero.UID != chosen.heroData?.UID)
            .OrderByDescending(static hero => hero.Strength).ThenBy(static hero => hero.BaseHeroData.Star)];
        Nobody.Active = mHeroList.Count == 0;
        HeroWrapContent.onUpdateItem = Fill;
        HeroWrapContent.Show(mHeroList.Count);
        // Ends a fade that is still running, so that two don't work on the same cards.
        StopTasks();
        StartTask(FadeIn());
    }

    private void Fill(UIBetterWrapContent.WrapItem cell)
    {
        var hero = mHeroList[cell.actualIndex];
        var card = cell.trans.GetInChildren<LearnHeroForSelect>(includeInactive: true)!;
        card.InitHeroData(0, hero, isProperty: true);
        cell.trans.Find("Strength")!.GetInChildren<Label>(includeInactive: true)!.Text = $"{hero.Strength}";
        card.ClearCdButton.Click.Set(() => OfferRest(card, hero));
        Events.Of(card.Background).Click.Set(() =>
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_VS_CHOOSE_HERO_CHOOSE_HERO_METHOD, new Const.VSChooseMyHeroData(hero)));
    }

    private IEnumerator<Wait> FadeIn()
    {
        var cards = HeroWrapContent.Items.OrderBy(static cell => cell.actualIndex).Select(static cell => cell.trans.Get<Widget>()!).ToList();
        // All cards turn invisible first. Then each starts its fade one frame after the card
        // before it, in list order rather than in the order of the cells.
        cards.ForEach(static card => card.Alpha = 0);
        foreach (var card in cards)
        {
            Tween.Fade(card, 1, FadeSeconds).InRealTime();
            yield return Wait.Frame;
        }
    }

    private void OfferRest(LearnHeroForSelect card, LocalHeroData hero) => RestPrice.Offer(
        () => hero.CdTime,
        () => this.Ask(done => NetHelper.reqClearHeroCD(hero.UID, done), (ClearHeroCDAck reply) => EndRest(card, (long)reply.HeroId)));

    private static void EndRest(LearnHeroForSelect card, long hero)
    {
        // Updates the local hero after the server's reply, before the card is told to refresh its
        // time. If the hero is no longer found, only the card is refreshed.
        Player.GetHeroByUid(hero)?.CdTime = 0;
        card.UpdateCdTime();
    }
}
