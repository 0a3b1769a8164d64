namespace Hufu.Pages.Battle;

/// <summary>
/// Shows the health bars above the legions while this page is open. The page itself is empty, because the battle's stage draws the bars.
/// </summary>
public sealed class BattleUILegions : BattleUIBase
{
    public override void Show()
    {
        base.Show();
        Battle.Stage.Legions.Show();
    }

    public override void Hide()
    {
        base.Hide();
        Battle.Stage.Legions.Hide();
    }
}
