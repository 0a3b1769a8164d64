/*
 * Reports the step to the server, then requests the battle whose id the reply contains. If
 * Player.IsBioHeroBattle is already set at the start, the step clears up through the page and ends
 * at once.
 */
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Stories;

/// <summary>A story's step with a field battle. The story is closed during the battle and continues afterwards.</summary>
public sealed class ActionBattle(BioHeroStoryUI ui) : ContinuedAction
{
    protected override void _start()
    {
        if (Player.IsBioHeroBattle)
        {
            ui.endBioHeroBattle();
            done();
        }
        else if (BioPosition.Ask() is { } position)
        {
            ui.Ask(MessageId.ReqBioStepDone, position.Report(), (BioStepDoneAck reply) => Meet((long)reply.Data), _ => ui.Abandon());
        }
    }

    private void Meet(long battleId)
    {
        var visit = ui.Visit;
        // Starts listening before reqBattle is sent, so the answer can't be missed. Both callbacks
        // compare the visit, so a late answer can't affect a later visit.
        MenuHelper.AwaitModel(MessageId.ReqBattle, Player.OnBattleInfoChange, id => id == battleId, _ =>
        {
            if (ui.Visit != visit)
                return;
            ui.startBioHeroBattle();
            MenuHelper.ShowBattleInfo(battleId, ui.IsHero ? EnterBattleType.BioHero : EnterBattleType.BioCountry);
        }, () =>
        {
            if (ui.Visit == visit)
                ui.Abandon();
        });
        NetHelper.reqBattle(battleId);
    }
}
