using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the battle, has the player take another hero into his team, and begins it. The next row is the battle itself.</summary>
public sealed class ExecuteSecondQuestSecondActionFormation : QuestBattleStep
{
    private const string TroopPage = "PageTroopSetting";
    private const double CardLands = 0.5;

    /// <summary>Somebody could still join the team.</summary>
    private static bool HasSpareHero => Player.Heroes.Any(static hero => !Player.FormationSetting.Cast<object?>().Contains(hero));

    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits is not { } quest)
        {
            yield return Report();
            yield break;
        }

        if (!IsUp(InfoPage))
            MenuHelper.ShowBattleUI((long)quest.QuestData!.Battle.BattleId);
        yield return Muster();
        if (HasSpareHero)
            yield return Wait.For(ChooseHero());
        yield return PressIntoBattle(TeamPage, StartButton, Started, () =>
        {
            Player.TutorialIdOfBattle++;
            Report();
        });
    }

    private IEnumerator<Wait> ChooseHero()
    {
        When(TeamPage, "on_pvp_formation_setting_click_hero_button", static moment => ((Const.SubBuildingEnterArgs)moment.Args).enter = false);
        TakeOver(TroopPage, "on_troop_setting_hero_sort");
        var listed = When(TroopPage, "on_troop_setting_show_end");
        yield return Press(TeamPage, "PvpFormationSettingHeroListButton", listed);
        yield return Press(TroopPage, "TroopSettingUISelectHeroButton", "on_troop_setting_click_hero_button");
        yield return Wait.Seconds((float)CardLands);
        MenuManager.Instance.hidePage(TroopPage);
        yield return Wait.Until(static () => !IsUp(TroopPage));
    }
}
