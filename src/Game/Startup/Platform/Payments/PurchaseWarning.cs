using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Core;

/// <summary>Warns guests before a purchase.</summary>
public static class PurchaseWarning
{
    extension(Util)
    {
        /// <summary>
        /// Calls <paramref name="callback"/>, which starts a purchase. In the Korean edition, players with a guest account first see a warning that
        /// they could lose what they buy. This warning is shown only once.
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
