using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Pages.Duel;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Duel;

/// <summary>Plays duels step by step. All tests with a duel use these methods.</summary>
internal static class PlayedDuel
{
    public const string Chooser = PAGE_VS_CHOOSE_HERO;

    public static VSController2 Stage => VSController2.Instance!;

    public static VSUIPanel Hud => VSUIPanel.Instance!;

    /// <summary>Returns the cards of the hero list, from left to right.</summary>
    public static List<LearnHeroForSelect> Cards(this VSChooseHeroUI page) =>
    [
        .. page.ChoosePage.HeroWrapContent.Items.Where(static cell => cell.trans.Active).OrderBy(static cell => cell.actualIndex)
            .Select(static cell => cell.trans.GetInChildren<LearnHeroForSelect>()!),
    ];

    /// <summary>Waits for the page on which the player prepares a duel, opens its list of heroes and picks one.</summary>
    /// <param name="place">Position of the hero in the list. The hero at position 0 is the strongest.</param>
    public static LocalHeroData PickChampion(this PlayedGame game, int place = 0)
    {
        var page = game.Await<VSChooseHeroUI>(Chooser);
        PlayedGame.Tap(page.SelectHint.Node.Active ? page.SelectHint.Node : page.ChangeHeroButton.Node);
        PlayedGame.Step(20);
        var card = page.Cards()[place];
        PlayedGame.Tap(card.HeroNameLabel!.Node);
        game.Settle();
        return card.HeroData;
    }

    /// <summary>Starts the duel and waits until moves can be planned.</summary>
    public static void RideOut(this PlayedGame game)
    {
        PlayedGame.Tap(PlayedGame.Find<VSChooseHeroUI>(Chooser).StartVSButton.Node);
        game.Until(static () => VSController2.Instance is { CurrentTime: > 0 });
    }

    public static void AwaitCharge(this PlayedGame game) => game.Until(static () => VSController2.Instance?.CurrentTime > 1);

    public static void Plan(params VSInputType[] actions)
    {
        foreach (var action in actions)
        {
            PlayedGame.Tap(action switch
            {
                VSInputType.ATTACK => Hud.Input1Button.Node,
                VSInputType.DEFENCE => Hud.Input2Button.Node,
                _ => Hud.UltraButton.Node,
            });
        }
    }

    public static VSResult AwaitResult(this PlayedGame game)
    {
        game.Until(static () => Hud.ResultPage.Node.Active);
        PlayedGame.Step(50);
        game.Settle();
        return Hud.ResultPage;
    }

    /// <summary>
    /// Taps a button that leaves the duel, and waits until the next screen is ready. If a page with an award opens, returns at once. The test can
    /// then check and close this page.
    /// </summary>
    public static void LeaveDuel(this PlayedGame game, Button way)
    {
        PlayedGame.Tap(way.Node);
        game.Until(static () => VSController2.Instance == null && Panels.Veil == null);
        for (var frame = 0; frame < 40 && !MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM); frame++)
            PlayedGame.Step(1);
        if (!MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM))
            game.Settle();
    }

    /// <summary>Fights a whole duel with the strongest hero.</summary>
    /// <param name="attacks">Whether the hero attacks in every clash. Otherwise they do nothing.</param>
    public static void FightDuel(this PlayedGame game, bool attacks = true)
    {
        game.PickChampion();
        game.RideOut();
        Plan([.. Enumerable.Repeat(VSInputType.ATTACK, attacks ? VSController2.MaxRound : 0)]);
        game.LeaveDuel(game.AwaitResult().ReturnButton);
    }
}
