using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Stories;

/// <summary>A duel. In a hero's story, that hero fights. In a country's story, the player chooses a hero to fight.</summary>
public sealed class ActionBattleVS(BioHeroStoryUI ui, int heroClass) : ContinuedAction
{
    private int mHeroClass = heroClass;

    protected override void _start()
    {
        if (BioPosition.Ask() is not { } position)
            return;
        if (position.IsHero)
        {
            Report(position);
            return;
        }

        ui.DuringStep.Hear<Const.BioBattleVSData>(Const.UIEvents.EVENT_VS_BIO_SELECT_HERO, choice =>
        {
            ui.DuringStep.End();
            mHeroClass = choice.heroClass;
            MenuManager.Instance.hidePage(PAGE_VS_CHOOSE_HERO);
            Report(position);
        });
        MenuHelper.ShowVSChooseHeroPage(VSType.BIOGRAPHY, position.StepId, position.BioId, position.ChapterId, s: true);
    }

    private void Report(Const.GetCurBioData position) =>
        ui.Ask(MessageId.ReqBioStepDone, position.Report(), () => Begin(position), _ => ui.Abandon());

    private void Begin(Const.GetCurBioData position)
    {
        if (FindChampion() is not { } hero)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_BIO_NO_CHAMPION"));
            ui.Abandon();
            return;
        }

        MenuHelper.ShowWaiting();
        ui.DuringStep.AtEnd(MenuHelper.HideWaiting);
        ui.DuringStep.Hear(Player.OnVsBattleRefused, ui.Abandon);
        ui.DuringStep.Hear(Player.OnVsBattleBegin, () =>
        {
            ui.DuringStep.End();
            ui.DuringStep.Hear(VSLoading.OnVSDone, End);
            VSLoading.Show(true);
        });
        NetHelper.reqVSBattleBeginForBio(hero.UID, position.StepId, position.IsHero, position.BioId, position.ChapterId);
    }

    /// <summary>Ends the step after the player has closed the award of the duel.</summary>
    private void End()
    {
        if (AwardLine.GoesOn || MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM))
            ui.DuringStep.Hear(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD, done);
        else
            done();
    }

    /// <summary>
    /// Returns the hero who fights the duel for the player. In a hero's story, this is the hero of the story. In a country's story, it is the hero
    /// that the player has chosen. If the player has several cards of this hero, a rested card is preferred. If the player has no card of this hero,
    /// any rested hero fights instead. Returns null if no hero is rested either.
    /// </summary>
    private LocalHeroData? FindChampion()
    {
        var own = Player.Heroes.Where(hero => hero.BaseHeroData.Class == mHeroClass).ToList();
        return own.Find(IsRested) ?? own.FirstOrDefault() ?? Player.Heroes.FirstOrDefault(IsRested);

        static bool IsRested(LocalHeroData hero) => hero.CdTime <= 0;
    }
}
