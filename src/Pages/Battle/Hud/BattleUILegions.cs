namespace Hufu.Pages.Battle;

/// <summary>While this page is open, the battle shows a health bar above each legion.</summary>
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
