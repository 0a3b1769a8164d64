using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Battle;

/// <summary>
/// Announces a defeat and suggests ways to become stronger. Each suggestion is a button that leaves the battle and opens the page for it.
/// </summary>
public sealed class BattleResultLoseUI : BattleResultPage
{
    private const float OptionSeconds = 0.15f;

    /// <summary>The buttons that suggest ways to become stronger. Each button opens a different page.</summary>
    public Grid OptionsRoot;

    public Node ButtonClose;

    /// <summary>Tells the player how much of the enemy was left.</summary>
    public Label Margin;

    protected override bool IsWin => false;

    private IEnumerable<Widget> Options => OptionsRoot.Node.Children.Where(static option => option.Active).Select(static option => option.Get<Widget>()!);

    protected override void _init_()
    {
        base._init_();
        LeaveBy(ButtonClose);
        foreach (var option in OptionsRoot.Node.Children)
        {
            var page = option.Get<Door>()!.Page;
            Door.To(option, page, () => LeaveFor(page));
        }
    }

    protected override void _prepare_()
    {
        base._prepare_();
        ShowMargin(BattleUIManager.Instance?.GetPage<BattleUIGame>(BattleUIType.BATTLE_UI_GAME).ForceInfo.OpponentForce);
        foreach (var option in Options)
            option.Alpha = 0;
    }

    protected override IEnumerator<Wait> Perform()
    {
        yield return Wait.For(DropTitle());
        if (Options.Select(static (option, i) => FadeIn(option, OptionSeconds, Beat * i)).ToList() is [var first, ..])
            yield return Wait.For(first);
    }

    private void ShowMargin(ForceHolder? enemy)
    {
        // During the battle, the enemy's remaining strength is only calculated once per second. Calculate it again, so that the last losses are
        // included.
        enemy?.UpdateTotalSoldierNumber();
        Margin.Text = enemy is { Share: < 1 } ? Util.Fill("LOC_UI_BATTLE_RESULT_MARGIN", MathF.Ceiling(enemy.Share * 100)) : "";
    }

    private void LeaveFor(string page)
    {
        WorldMenuRestoreManager.addLastWorldUI(new LastWorldUIInfo(page), isClear: false);
        Leave();
    }
}
