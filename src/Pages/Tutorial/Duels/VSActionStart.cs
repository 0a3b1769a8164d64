using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>Starts a training duel with the player's first hero. During the duel, lessons explain how to fight.</summary>
public class VSActionStart : GuideStep
{
    private const int Opponent = 1001;

    /// <summary>Seconds of real time to wait for the server's reply to a challenge. After that, the challenge is sent again.</summary>
    private const double AnswerSeconds = 10;

    /// <summary>Seconds until a refused challenge is sent again. The player needs this time to read the reason for the refusal.</summary>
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
            // If the duel hasn't begun by this time, the challenge is sent again.
            var next = Time.RealNow + AnswerSeconds;

            // Remove the subscriptions of the previous attempt, and subscribe again. If the connection was lost in the meantime, Player is now a new
            // object, and the old subscriptions would miss its events.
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
