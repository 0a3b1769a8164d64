/*
 * Gives the stage's ultimate skills control over the battle pages and passes the player's wish to
 * skip back to them. Init registers this page as the Pages of Ultimates, which can then hide the
 * fight, show this button or black out the screen; a click on the button returns through
 * OnSkipSkill to OnInterruptCurrentSkill.
 */
using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Lets the player skip the animation of an ultimate skill. While the animation runs, the other battle pages are hidden.</summary>
public sealed class BattleUISkillSkip : BattleUIBase, IUltimatePages
{
    public Button SkipButton;

    public event Action? OnSkipSkill;

    private static BattleUIManager Pages => BattleUIManager.Instance!;

    private static BattleUIBlack Black => Pages.GetPage<BattleUIBlack>(BattleUIType.BATTLE_UI_BLACK);

    public void ShowFight(bool isShown)
    {
        if (isShown)
            Battle.Logic.ShowFight();
        else
            Battle.Logic.HideFight();
    }

    public void ShowSkip(bool isShown)
    {
        // A decided battle turns a request to show into Hide, so the button doesn't come up over
        // the end of the battle.
        if (isShown && !Battle.IsDecided)
            Show();
        else
            Hide();
    }

    public void ShowBlack(Action whenBlack) => Pages.ShowPage(BattleUIType.BATTLE_UI_BLACK, whenBlack);

    public void ShowBlackImmediately() => Black.ShowImmediately();

    public void HideBlack(bool atOnce)
    {
        if (atOnce)
            Black.HideImmediately();
        else
            Black.Hide();
    }

    protected override void Init()
    {
        var ultimates = Battle.Stage.Ultimates;
        ultimates.Pages = this;
        OnSkipSkill += ultimates.OnInterruptCurrentSkill;
        SkipButton.Click.Set(() => OnSkipSkill?.Invoke());
    }
}
