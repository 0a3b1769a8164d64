using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <summary>How much play money the player has left, wherever something costs it.</summary>
public sealed class PocketMoney : PagePart
{
    public Label Amount;

    /// <summary>Tells where the money comes from, and if it is too little for the <see cref="Price"/>.</summary>
    public Label? Hint;

    /// <summary>What he is about to buy; 0 where he only looks at the goods.</summary>
    public int Price { get; set; }

    private static PlayerAttribute Attributes => PlayerData.Instance.PlayerAttributeData;

    /// <summary>Only the servers decide: as long as they have told nothing, everything can be tried.</summary>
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
