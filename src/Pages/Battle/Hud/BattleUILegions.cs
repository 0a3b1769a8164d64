namespace Hufu.Pages.Battle;

/// <summary>The bars that ride over the legions. The stage draws them; as a page they come and go with the others.</summary>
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
