using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.City;

/// <summary>
/// Asks the player to confirm the price, and then moves their camp to another city of their country. If the move isn't possible, shows the reason
/// instead.
/// </summary>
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
        var terms = TermsOf(payment);
        if (WhyNot(terms) is { } obstacle)
            MenuHelper.ShowMessageBoxPage(obstacle);
        else
            MenuHelper.Confirm(Util.Fill(terms.Question, terms.Price), ChangeCampCity);

        void ChangeCampCity() =>
            asker.Ask(MessageId.ReqChangeCampCity, new ReqChangeCampCity { CityId = (uint)cityId, Type = (uint)payment }, moved, told: static () =>
                MenuManager.Instance.showPage(Const.Menu.PAGE_CHANGE_CAMP_CITY_SUCCESS));
    }

    private static Terms TermsOf(Payment payment)
    {
        var rules = PlayerCommonDataTable.Instance.row(0);
        if (payment == Payment.Contribution)
            return new(rules.ChangeCampCityContribution, Player.Contribution, ErrorCode.NotEnoughContribution, "LOC_UI_CHANGE_CAMP_CITY_CONTRIBUTION");
        var held = Attribute(USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE);
        return new(rules.ChangeCampCityGuildContribution, held, ErrorCode.GuildContributeNotEnough, "LOC_UI_CHANGE_CAMP_CITY_GUILD_CONTRIBUTION");
    }

    /// <summary>Returns the message that explains why the player can't move their camp now. Null if they can.</summary>
    private static string? WhyNot(Terms terms)
    {
        if (!CanChangeCampCity)
            return Util._T("LOC_UI_CITYCITYHALLENTRYUI_NEED_GET_TROOP_BACK");
        if (Attribute(USER_ATTR.SVR_DAY_CHANGE_CAMP_CITY) != 0)
            return Const.GetErrorCodeLoc((int)ErrorCode.ChangeCampCity);
        return terms.Held < terms.Price ? Const.GetErrorCodeLoc((int)terms.TooPoor) : null;
    }

    private static long Attribute(uint key) => Player.PlayerAttributeData.GetUserAttrValue(key);

    /// <summary>The price for moving the camp. The player pays with points.</summary>
    /// <param name="Held">How many of these points the player has.</param>
    /// <param name="TooPoor">The error to show if the player has too few points.</param>
    /// <param name="Question">Text key of the question whether the player wants to pay the price.</param>
    private readonly record struct Terms(int Price, long Held, ErrorCode TooPoor, string Question);
}
