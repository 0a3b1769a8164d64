/*
 * Taps ultimate skills that may and may not be cast, then skips the show of the one that works.
 * The power set at the start is carried through all taps, so the amount left at the end shows
 * which of them were paid for.
 */
using Hufu.Game.Ui;
using Hufu.Pages.Battle;

namespace Hufu.Play.Tests.Battle;

/// <summary>
/// Tests two features of battles that are hidden from players at the moment: ultimate skills, and the display of a hero's action points. The test
/// makes both visible.
/// </summary>
public sealed class UltimateTests : PlayedBattle
{
    [Fact]
    public void An_ultimate_skill_is_paid_for_shown_and_cut_short()
    {
        Meet(Champions);
        MarchOut();
        Charge();
        var panel = FightPage.PlayerSkillPanel;
        var own = panel.Buttons.Single(static button => button.Force == Player.ForceId);
        var foreign = panel.Buttons.First(static button => button.Force != Player.ForceId);
        panel.Node.Active = true;
        panel.SetPower(110);
        PlayedGame.Step();
        // There is enough power, but the countdown hasn't been cleared yet, so this tap must not
        // cast.
        Tap(own);
        Assert.False(Battle.Stage.Ultimates.IsCastingSkill);

        // Clears the countdown of all buttons, so that the foreign one is refused for its force
        // alone.
        foreach (var button in panel.Buttons)
            button.StartCountDown(0);
        PlayedGame.Step();
        Tap(foreign);
        Read("LOC_UI_BATTLEUIPLAYERSKILLPANEL_NOT_GET_PROMPT");
        PlayedGame.Keep("battle-ultimates");
        Tap(own);
        // Of 110 power, 10 is left: one cast cost 100, and the two refused taps cost nothing.
        Assert.Equal((10, false), (panel.Power, FightPage.IsShowed));

        var skip = Page<BattleUISkillSkip>(BattleUIType.BATTLE_UI_SKILL_SKIP);
        game.Until(() => skip.IsShowed);
        Tap(skip.SkipButton);
        Assert.Equal((false, false, true), (Battle.Stage.Ultimates.IsCastingSkill, skip.IsShowed, FightPage.IsShowed));

        var preview = PagePreview.Build("battle-hero-info");
        var info = preview.GetInChildren<BattleUIHeroInfo>()!;
        // 124 points must appear as "4", not as the whole number.
        info.SetAp(124);
        Assert.Equal("4", info.Number.Text);
        preview.Parent!.DestroyNow();
    }
}
