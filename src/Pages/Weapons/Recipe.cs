using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>What it takes to make or to improve a piece: things of the bag, and coins.</summary>
internal readonly record struct Recipe(FormulaForgeData? Row, int Coins, params (int Item, int Number)[] Materials)
{
    public static Recipe Of(WeaponBasicData kind) => FormulaForgeTable.Instance.find(row => row.ID == kind.Forge) is { } row
        ? new Recipe(row, row.additional, (row.Material1, row.Number1), (row.Material2, row.Number2), (row.Material3, row.Number3))
        : default;

    /// <summary>One kind of stones.</summary>
    public static Recipe Stones(int item, int number, int coins) => new(null, coins, (item, number));

    /// <summary>Shows a box for each material, with how many of it there are.</summary>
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

    /// <summary>The coins, red when there are too few.</summary>
    public string CoinText() => Verdict.Payable(Coins, Player.NormalMoney >= Coins);

    /// <summary>Whether the player can pay. If not, he is shown where to get the first thing that is missing.</summary>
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
