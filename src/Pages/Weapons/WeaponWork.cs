using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>Base of the tabs that improve a weapon.</summary>
public abstract class WeaponWork : SubPanel
{
    public Button Button;

    /// <summary>Shown instead of the price if the weapon can't be improved. Says why.</summary>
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

    /// <summary>Shows the price of an improvement, or the reason why it isn't possible.</summary>
    /// <param name="obstacle">Text that says why the weapon can't be improved, or null if it can.</param>
    private protected void Offer(Recipe price, string? obstacle)
    {
        Costs.Active = obstacle == null;
        Limit.Node.Active = obstacle != null;
        Button.Disabled = obstacle != null;
        Limit.Text = obstacle ?? "";
        Coins.Text = price.CoinText();
    }
}
