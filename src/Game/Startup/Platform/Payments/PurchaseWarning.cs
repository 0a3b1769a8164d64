using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Core;

/// <summary>Warns guests (players without an account) that they could lose what they buy.</summary>
public static class PurchaseWarning
{
    extension(Util)
    {
        /// <summary>
        /// Calls <paramref name="callback"/> to start a purchase. In the Korean edition, guests are first warned once that they could lose what they
        /// buy.
        /// </summary>
        public static void BuyBeforeOperate(Action? callback)
        {
            if (!PlatformUtils.IsKorea() || !LoginData.Instance.IsNoAccountBinded() || !PaymentManager.Instance.TravellerRechargeTip)
            {
                callback?.Invoke();
                return;
            }

            PaymentManager.Instance.TravellerRechargeTip = false;
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_RECHARGE_NO_ACCOUNT_TIP"), callback);
        }
    }
}
