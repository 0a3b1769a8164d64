using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>Leads into the training duel with the player's first hero. The duel explains itself; when it is over the row is done.</summary>
public class VSActionStart : GuideStep
{
    private const int Opponent = 1001;

    /// <summary>Real seconds after which an unanswered challenge is repeated.</summary>
    private const double AnswerSeconds = 10;

    /// <summary>A refused challenge says why, and is not repeated at once.</summary>
    private const double RefusalSeconds = 3;

    private readonly Following duel = new();

    private static long Champion => (Player.Heroes.FirstOrDefault(static hero => hero.BaseHeroData.ID == Player.SelectedHero && hero.UID != 0) ?? Player.Heroes.FirstOrDefault())?.UID ?? 0;

    public override void Hide()
    {
        duel.End();
        base.Hide();
    }

    protected override IEnumerator<Wait> Guide()
    {
        MenuManager.Instance.hidePage(PAGE_DIALOG);
        yield return Said();
        if (Champion > 0)
            yield return Wait.For(Fight());
        Player.TutorialIdOfBattle = 0;
        yield return Report();
        if (Player.LimitEventAward is not { } award)
            yield break;
        Player.LimitEventAward = null;
        MenuHelper.ShowAwardPage(award, null);
    }

    private IEnumerator<Wait> Fight()
    {
        var hasBegun = false;
        var isOver = false;
        IsPatient = true;
        while (!hasBegun)
        {
            // A lost link brings a new player model.
            var next = Time.RealNow + AnswerSeconds;
            duel.End();
            duel.Hear(Player.OnVsBattleBegin, () => hasBegun = true);
            duel.Hear(Player.OnVsBattleRefused, () => next = Time.RealNow + RefusalSeconds);
            NetHelper.reqVSBattleBegin(VSType.TRAINNING, Champion, Opponent, 0, 0, 0);
            yield return Wait.Until(() => hasBegun || Time.RealNow > next);
        }

        duel.Hear(VSLoading.OnVSDone, () => isOver = true);
        Free(true);
        VSLoading.Show(true);
        yield return Wait.Until(() => isOver);
        Free(false);
    }
}
