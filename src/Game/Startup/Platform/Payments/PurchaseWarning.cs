using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Core;

/// <summary>What comes before a purchase.</summary>
public static class PurchaseWarning
{
    extension(Util)
    {
        /// <summary>Goes on, in the Korean edition after one warning to those who would lose what they buy with their guest account.</summary>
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
