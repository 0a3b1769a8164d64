using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>The items and coins that it costs to make or improve a weapon.</summary>
internal readonly record struct Recipe(FormulaForgeData? Row, int Coins, params (int Item, int Number)[] Materials)
{
    public static Recipe Of(WeaponBasicData kind) => FormulaForgeTable.Instance.find(row => row.ID == kind.Forge) is { } row
        ? new Recipe(row, row.additional, (row.Material1, row.Number1), (row.Material2, row.Number2), (row.Material3, row.Number3))
        : default;

    /// <summary>Creates a recipe with a single material.</summary>
    public static Recipe Stones(int item, int number, int coins) => new(null, coins, (item, number));

    /// <summary>Shows each material with the required and the available amount.</summary>
    public void Show(PropItemBox[] boxes)
    {
        for (var i = 0; i < boxes.Length; i++)
        {
            var (item, number) = i < Materials?.Length ? Materials[i] : default;
            boxes[i].Node.Active = number > 0;
            if (number > 0)
                boxes[i].InitAward(AwardItemType.ITEM, Held(item), item, numCost: number);
        }
    }

    /// <summary>Returns the price in coins, in red if the player can't afford it.</summary>
    public string CoinText() => Verdict.Payable(Coins, Player.NormalMoney >= Coins);

    /// <summary>Returns whether the player can pay. If not, shows where to get the first missing item.</summary>
    public bool TryPay()
    {
        foreach (var (item, number) in Materials ?? [])
        {
            if (Held(item) >= number)
                continue;
            MenuHelper.ShowBuyItemPage(item);
            return false;
        }

        if (Player.NormalMoney >= Coins)
            return true;
        MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.COIN);
        return false;
    }

    private static int Held(int item) => Player.GetPropByid(item)?.Number ?? 0;
}
