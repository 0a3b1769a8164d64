using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Play.Tests.Guide;

/// <summary>The first visit to the weapons: somebody who only follows the finger arms a hero.</summary>
public sealed class WeaponGuideTests : IDisposable
{
    private const string Lesson = "TutorialActionGodSolider";

    private readonly PlayedRuler game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_finger_leads_from_the_forge_to_an_armed_hero()
    {
        var pieces = PlayerData.Instance.WeaponData.Weapons.Count;
        Follow();
        var taps = 0;
        new FollowTheFinger(game) { Before = _ => PlayedGame.Keep($"guide-weapon-{++taps}") }
            .Until(static () => !UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.WEAPON));
        game.AwaitGone(Lesson);
        game.Settle();
        Assert.Equal(pieces + 1, PlayerData.Instance.WeaponData.Weapons.Count);
    }

    /// <summary>By a link, such as notices carry.</summary>
    private void Follow()
    {
        UIUpdateTips.Instance.UITipsFunction.Add(FunctionType.WEAPON);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_PAGE, new MenuHelper.GotoPageWrapper(GotoPageType.GO_TO_EQUIP, ""));
        game.Await(Lesson);
    }
}
