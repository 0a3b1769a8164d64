/*
 * Offers the hero from Util.GetTutorialVisitHero in exchange for souls. Init ties taps on the node
 * and the button to Ask, while Guide points at the button and waits for isWon, which a successful
 * reply sets. That reply also opens the hero's presentation, and closing it ends the step. If the
 * player already owns the hero or lacks the souls, the step only reports.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player recruits the visited hero with hero souls.</summary>
public sealed class TutorialActionGetHeroAction : WayStep
{
    /// <summary>Shows the hero who can be recruited. A tap anywhere on this node has the same effect as <see cref="GetHeroBtn"/>.</summary>
    public Node HeroInfo;

    public Node GetHeroBtn;
    public CommonHeroEntry HeroTemplate;

    private bool isWon;

    /// <summary>
    /// Null if the tables lack the hero's class or a price for its star. HasEnoughSouls is then
    /// false, because a comparison with null is false, and Guide skips the offer.
    /// </summary>
    private int? Price => HeroHeroClassTable.Instance.findById(HeroId) is { } host ? HeroGeneralSoulTable.Instance.findByStar(host.Star)?.Number : null;

    private bool HasEnoughSouls => Player.GetGeneralSoulByClass(HeroId) >= Price;

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
        HeroTemplate.InitHero(Util.sGenerateLocalHeroFromHero(HeroHeroTable.Instance.findByClass(HeroId)?.ID ?? 0));
        Events.Of(HeroInfo).Click.Set(Ask);
        Events.Of(GetHeroBtn).Click.Set(Ask);
    }

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.Heroes.Any(hero => hero.BaseHeroData.Class == HeroId) || !HasEnoughSouls)
        {
            yield return Report();
            yield break;
        }

        // Listen before the player can ask, because the presentation is opened by the server's
        // reply and not by this sequence.
        var met = When(Const.Menu.PAGE_GET_HERO, EVENT_GET_HERO_PANELUI_HIDE);
        HeroInfo.Active = true;
        IsPatient = true;
        Point(GetHeroBtn);
        yield return Wait.Until(() => isWon);
        LetGo();
        HeroInfo.Active = false;
        IsPatient = false;
        Controller.DialogObject.ShowOrHide(false);
        yield return met;
    }

    /// <summary>Requests the hero from the server. If the server refuses, the player can try again.</summary>
    private void Ask()
    {
        if (isWon || !HasEnoughSouls)
            return;
        MenuHelper.ShowWaiting();
        NetHelper.reqGeneralSoulExchangeHero(HeroId, call =>
        {
            MenuHelper.HideWaiting();
            // The step may be destroyed before the reply arrives. The waiting display is already
            // hidden by then, and nothing else happens.
            if (Util.CheckError(call.Response!) != ErrorCode.NoError || IsDestroyed)
                return;
            isWon = true;
            var won = (int)(call.Response!.GetData<GeneralSoulExchangeHeroAck>()?.HeroId ?? (uint)HeroId);
            Newcomers.Queue(HeroHeroTable.Instance.findByClass(won)?.ID ?? 0, Newcomers.ByFriendship);
            MenuHelper.ShowGetHeroList();
        });
        SetNewGuide(0);
    }
}
