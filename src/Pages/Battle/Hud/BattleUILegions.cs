namespace Hufu.Pages.Battle;

/// <summary>Shows and hides the health bars above the legions, as if they were a page. The stage draws the bars.</summary>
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
