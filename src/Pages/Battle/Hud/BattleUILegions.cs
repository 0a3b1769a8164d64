namespace Hufu.Pages.Battle;

/// <summary>An empty page that shows and hides the health bars above the legions. The bars themselves are drawn by the battle's stage.</summary>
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
