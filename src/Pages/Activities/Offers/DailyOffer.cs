using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>One daily offer: its price, its gold and the items that come with it.</summary>
public sealed class DailyOffer : Component
{
    public Label TitleLabel;
    public Label ContentLabel;
    public AwardThings Award;
    public Button RechargeBtn;

    public void Show(ShopRechargeData row, IEnumerable<Util.CommonAwardItem> things)
    {
        TitleLabel.Text = Util.GetPriceNumByLang(row.Price(), isSpeciall: false, isSpeciallShow: false);
        ContentLabel.Text = Util.Fill("LOC_UI_ACTIVITY_RECHARGE_GET_GOAL", row.GoalNumber);
        Award.Show(things);
    }
}
