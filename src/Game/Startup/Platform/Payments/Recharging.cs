using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Startup.Platform;

namespace Hufu.Game.Ui;

/// <summary>The one way for a page to sell something for money, and to tell the player how it went.</summary>
public static class Recharging
{
    private const string PaidSound = "2069";
    private const string Waiting = "No Pay Wait";

    /// <param name="then">Called while the seller's page is up: when the payment is left waiting, and when it is made.</param>
    public static void Buy(Component seller, uint rechargeId, Action? then = null) => Util.BuyBeforeOperate(() =>
        PaymentManager.Instance.buy(rechargeId, error =>
        {
            MenuHelper.HideWaiting();
            Log.Info($"pay callback error:{error}");
            Tell(error);
            if (error is "" or Waiting && !seller.IsDestroyed && seller.Node.GetInParents<MenuPanel>() is not { IsShowed: false })
                then?.Invoke();
        }));

    /// <summary>The verdict takes the place of a notice that still says that it is awaited.</summary>
    private static void Tell(string error)
    {
        if (LevelLoader.IsLoadingLevel)
        {
            // The new level takes all pages away.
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
