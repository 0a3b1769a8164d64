using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Startup.Platform;

namespace Hufu.Game.Ui;

/// <summary>Sells something for money and shows the player the result. All pages use this class for their purchases.</summary>
public static class Recharging
{
    private const string PaidSound = "2069";
    private const string Waiting = "No Pay Wait";

    /// <param name="seller">The page on which the player buys, or a part of this page.</param>
    /// <param name="then">Called when the payment is complete. If the payment is delayed, also called when the player is told to wait. Never called
    /// after the page has been closed.</param>
    public static void Buy(Component seller, uint rechargeId, Action? then = null) => Util.BuyBeforeOperate(() =>
        PaymentManager.Instance.buy(rechargeId, error =>
        {
            MenuHelper.HideWaiting();
            Log.Info($"pay callback error:{error}");
            Tell(error);
            if (error is "" or Waiting && !seller.IsDestroyed && seller.Node.GetInParents<MenuPanel>() is not { IsShowed: false })
                then?.Invoke();
        }));

    /// <summary>Shows the result of a payment. If a message still says that the payment is pending, the result replaces it.</summary>
    private static void Tell(string error)
    {
        if (LevelLoader.IsLoadingLevel)
        {
            // Wait until the level is loaded, because loading closes all pages.
            LevelLoader.WhenLoaded(() => Tell(error));
            return;
        }

        var key = error switch
        {
            "" => "LOC_UI_RECHARGE_PAY_SUESSCC",
            Waiting => "LOC_UI_RECHARGE_PAY_WAITING",
            _ => "LOC_UI_RECHARGE_PAY_CANCELED",
        };
        var notice = new MenuHelper.MessageBoxDataWrapper { Message = Util._T(key), AllowSoundEffect = error.Length > 0 };
        MenuManager.Instance.hidePage(Const.Menu.PAGE_MESSAGEBOX, _ => MenuManager.Instance.showPage(Const.Menu.PAGE_MESSAGEBOX, notice));
        if (error.Length == 0)
            Audio.Play(PaidSound);
    }
}
