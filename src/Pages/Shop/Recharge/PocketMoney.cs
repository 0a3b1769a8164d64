using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Pages.Shop;

/// <summary>A label that tells how much play money the player has left, and when he gets more.</summary>
public sealed class PocketMoney : PagePart
{
    private static readonly Color tooLittle = Color.Parse("B82E1C");

    /// <summary>The color that its page gives it.</summary>
    private Color? enough;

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
        var label = Node.Get<Label>()!;
        label.Text = "";
        if (!Attributes.HasUserAttr(PlayMoney.Key))
            return;
        var left = PaymentManager.Write((int)Attributes.GetUserAttrValue(PlayMoney.Key));
        label.Text = Util.Fill(Buys(Price) ? "LOC_PAY_PLAY_MONEY" : "LOC_PAY_TOO_LITTLE", left);
        enough ??= label.Color;
        label.Color = Buys(Price) ? enough.Value : tooLittle;
    }
}
