using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>One way to make a piece better, as a tab of its page.</summary>
public abstract class WeaponWork : SubPanel
{
    public Button Button;

    /// <summary>Says in the place of the costs why nothing can be done.</summary>
    public Label Limit;

    public Node Costs;
    public Label Coins;

    protected WeaponItem Piece { get; private set; }

    protected WeaponBasicData Kind => Piece.BaseWeaponData!;

    protected override void OnWake() => Button.Click.Set(Work);

    protected override void Follow(Following on) => on.Hear([Player.WeaponData.OnUpdateAllWeapons, Player.OnItemsChanged, Player.OnNormalMoneyChanged], Refresh);

    protected override void Refresh()
    {
        if (Node.GetInParents<WeaponDetailUI>()?.Piece is not { BaseWeaponData: not null } piece)
            return;
        Piece = piece;
        Show();
    }

    protected abstract void Show();

    protected abstract void Work();

    /// <param name="obstacle">Null when nothing stands in the way.</param>
    private protected void Offer(Recipe price, string? obstacle)
    {
        Costs.Active = obstacle == null;
        Limit.Node.Active = obstacle != null;
        Button.Disabled = obstacle != null;
        Limit.Text = obstacle ?? "";
        Coins.Text = price.CoinText();
    }
}
