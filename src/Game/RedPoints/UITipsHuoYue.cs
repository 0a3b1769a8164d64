using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Decides whether to show the red dot for activity points. The dot means that the player can collect an award for today's points.</summary>
public sealed class UITipsHuoYue
{
    private bool canTakeDayAward;

    public void HuoYueTipsUpdate()
    {
        var attributes = Player.PlayerAttributeData;
        var points = attributes.GetUserAttrValue(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_TODAY);
        canTakeDayAward = HuoYueDailyAwardTable.Instance.some(row => row.HuoYue <= points && attributes.GetUserAttrValue(row.Key) == 0);
    }

    public bool GetHuoYueMiniTips() => canTakeDayAward;
}
