using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Main;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests the tutorial that starts when the player first visits the weapons page. It leads the player from forging a weapon to giving the weapon to a
/// hero.
/// </summary>
public sealed class WeaponGuideTests : IDisposable
{
    private const string Lesson = "TutorialActionGodSolider";
    private const int WeaponPlace = 3;

    private readonly PlayedGame game = new();

    private static MainButton Button => PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[WeaponPlace];

    private static int Count => PlayerData.Instance.WeaponData.Weapons.Count;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_finger_leads_from_the_forge_to_an_armed_hero(bool byLink)
    {
        var pieces = Enter(SampleNames.Ruler);
        if (byLink)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_PAGE, new MenuHelper.GotoPageWrapper(GotoPageType.GO_TO_EQUIP, ""));
        else
            PlayedGame.Tap(Button.Node);
        Follow();
        Assert.Equal(pieces + 1, Count);
        Assert.False(UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.WEAPON));
    }

    /// <summary>
    /// Checks that the tutorial also works for a player who has no weapons yet. The player gets the materials for one weapon. At the end of the
    /// tutorial, a hero must have this weapon.
    /// </summary>
    [Fact]
    public void A_ruler_who_has_just_reached_the_level_is_led_as_well()
    {
        foreach (var (item, number) in new[] { (5301u, 4u), (5309u, 2u), (5401u, 1u) })
            game.World.Give(SampleNames.Guided, AwardItemType.ITEM, number, item);
        game.World.Give(SampleNames.Guided, AwardItemType.COIN, 3000);
        Assert.Equal(0, Enter(SampleNames.Guided));
        PlayedGame.Tap(Button.Node);
        Follow();
        Assert.NotEqual(0, Assert.Single(PlayerData.Instance.WeaponData.Weapons.Values).HeroUid);
    }

    /// <summary>
    /// After a lost connection, the player must be able to use the game's buttons again. The tutorial's lesson doesn't have to continue.
    /// </summary>
    /// <param name="taps">Number of taps in the lesson before the connection is lost.</param>
    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void A_lost_link_leaves_nobody_before_a_locked_screen(int taps)
    {
        Enter(SampleNames.Ruler);
        PlayedGame.Tap(Button.Node);
        game.Await(Lesson);
        new FollowTheFinger(game) { Before = _ => taps-- }.Until(() => taps <= 0);
        game.Interrupt(isLink: true);
        new FollowTheFinger(game).Until(static () =>
            MenuManager.Existing?.isPageShowed(PAGE_MAIN) == true && !LevelLoader.IsLoadingLevel && !MenuManager.Instance.isPageShowed(Lesson));
        game.UntilMainScreen();
        while (MenuManager.Instance.ShowPanels.Any(static page => page.Layer is >= 2 and <= 5))
        {
            PlayedGame.Escape();
            game.Settle();
        }

        PlayedGame.Tap(Button.Node);
        game.Await(PAGE_WEAPON_ENTRANCE);
    }

    /// <summary>Enters the game and reaches the level that unlocks weapons.</summary>
    /// <returns>Number of weapons that the player has.</returns>
    private int Enter(string account)
    {
        game.EnterAndReach(account, 20);
        Assert.True(UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.WEAPON));
        return Count;
    }

    private void Follow()
    {
        game.Await(Lesson);
        var taps = 0;
        new FollowTheFinger(game) { Before = _ => PlayedGame.Keep($"guide-weapon-{++taps}") }.Until(static () => !MenuManager.Instance.isPageShowed(Lesson));
        game.Settle();
    }
}
