using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using Hufu.Tables;

namespace Hufu.Play.Tests.Guide;

/// <summary>The first visit to the weapons: somebody who only follows the finger arms a hero.</summary>
public sealed class WeaponGuideTests : IDisposable
{
    private const string Lesson = "TutorialActionGodSolider";

    private readonly PlayedRuler game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_finger_leads_from_the_forge_to_an_armed_hero(bool byLink)
    {
        var pieces = PlayerData.Instance.WeaponData.Weapons.Count;
        UIUpdateTips.Instance.UITipsFunction.Add(FunctionType.WEAPON);
        if (byLink)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_PAGE, new MenuHelper.GotoPageWrapper(GotoPageType.GO_TO_EQUIP, ""));
        else
            PlayedGame.Tap(PlayedGame.Find<FeatureBar>("PageMain").BottomButtons[3].Node);
        game.Await(Lesson);
        var taps = 0;
        new FollowTheFinger(game) { Before = _ => PlayedGame.Keep($"guide-weapon-{++taps}") }.Until(static () => !MenuManager.Instance.isPageShowed(Lesson));
        game.Settle();
        Assert.Equal(pieces + 1, PlayerData.Instance.WeaponData.Weapons.Count);
        Assert.False(UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.WEAPON));
    }
}
