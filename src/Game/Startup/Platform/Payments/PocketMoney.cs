using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <summary>Shows how much play money the player has left, on pages where they can spend it.</summary>
public sealed class PocketMoney : PagePart
{
    public Label Amount;

    /// <summary>
    /// Explains how the player gets more play money, which is used in place of real money. If the player can't afford the <see cref="Price"/>, the
    /// text also says that.
    /// </summary>
    public Label? Hint;

    /// <summary>The price of what the player is about to buy, or 0 if they haven't chosen anything.</summary>
    public int Price { get; set; }

    private static PlayerAttribute Attributes => PlayerData.Instance.PlayerAttributeData;

    /// <summary>
    /// Returns whether the player can afford a price. While the balance is unknown, this is true, because the server decides anyway.
    /// </summary>
    public static bool Buys(int price) => !Attributes.HasUserAttr(PlayMoney.Key) || Attributes.GetUserAttrValue(PlayMoney.Key) >= price;

    protected override void Follow(Following on)
    {
        on.Show(Show);
        Attributes.Ask([PlayMoney.Key], static () => { });
    }

    private void Show()
    {
        Amount.Text = Attributes.HasUserAttr(PlayMoney.Key)
            ? Util.Fill("LOC_PAY_PURSE", Util._T("LOC_UI_MONEY_SYMBOL") + Util.GetPurseText((int)Attributes.GetUserAttrValue(PlayMoney.Key)))
            : "";
        if (Hint == null)
            return;
        Hint.Text = Util._T(Buys(Price) ? "LOC_PAY_PLAY_MONEY" : "LOC_PAY_TOO_LITTLE");
        Hint.Color = Verdict.ColorOf(Buys(Price));
    }
}
