using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Starts a training duel with the player's first hero. Lessons explain the duel while it is running, and its end completes the guide's row.
/// </summary>
public class VSActionStart : GuideStep
{
    private const int Opponent = 1001;

    /// <summary>Seconds of real time after which a challenge is repeated if the server hasn't replied.</summary>
    private const double AnswerSeconds = 10;

    /// <summary>Seconds until a refused challenge is repeated. The player needs this time to read the reason.</summary>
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
            // Subscribe again, because there is a new player model after a lost connection.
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
