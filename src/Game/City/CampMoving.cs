using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.City;

/// <summary>Moves the player's camp to another city of his country: tells him what stands against it, or asks whether he will pay.</summary>
public static class CampMoving
{
    public enum Payment
    {
        Contribution = 1,
        GuildContribution = 2,
    }

    private static bool CanChangeCampCity => !Player.TeamMoveData.Any(static team => team is { CurrentCityId: < 0 });

    public static void Offer(Component asker, int cityId, Payment payment, Action? moved = null)
    {
        var rules = PlayerCommonDataTable.Instance.row(0);
        var (price, held, tooPoor, question) = payment == Payment.Contribution
            ? (rules.ChangeCampCityContribution, (long)Player.Contribution, ErrorCode.NotEnoughContribution, "LOC_UI_CHANGE_CAMP_CITY_CONTRIBUTION")
            : (rules.ChangeCampCityGuildContribution, Attribute(USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE), ErrorCode.GuildContributeNotEnough,
                "LOC_UI_CHANGE_CAMP_CITY_GUILD_CONTRIBUTION");
        var obstacle = !CanChangeCampCity ? Util._T("LOC_UI_CITYCITYHALLENTRYUI_NEED_GET_TROOP_BACK")
            : Attribute(USER_ATTR.SVR_DAY_CHANGE_CAMP_CITY) != 0 ? Const.GetErrorCodeLoc((int)ErrorCode.ChangeCampCity)
            : held < price ? Const.GetErrorCodeLoc((int)tooPoor)
            : null;
        if (obstacle != null)
            MenuHelper.ShowMessageBoxPage(obstacle);
        else
            MenuHelper.Confirm(Util.Fill(question, price), ChangeCampCity);

        void ChangeCampCity() =>
            asker.Ask(MessageId.ReqChangeCampCity, new ReqChangeCampCity { CityId = (uint)cityId, Type = (uint)payment }, moved, told: static () =>
                MenuManager.Instance.showPage(Const.Menu.PAGE_CHANGE_CAMP_CITY_SUCCESS));
    }

    private static long Attribute(uint key) => Player.PlayerAttributeData.GetUserAttrValue(key);
}
