using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.Pages.Guild;

/// <summary>
/// The gold that a player gets when they open the page of their guild for the first time. Each player gets it only once, even if they join another
/// guild.
/// </summary>
internal static class JoinAward
{
    private const uint Taken = USER_ATTR.CLI_FOREVER_JOIN_GUILD_AWARD_KEY;
    private const uint Gold = 100;

    /// <param name="page">The guild's page. If it closes before the award can be requested, nothing happens.</param>
    /// <param name="comesLate">Whether to show the award a little later, after the effect for a newly founded guild.</param>
    public static void Claim(MenuPanel page, bool comesLate)
    {
        var attributes = Player.PlayerAttributeData;
        var visit = page.Visit;
        if (attributes.HasUserAttr(Taken))
            AskFor();
        else
            attributes.Ask([Taken], AskFor);

        void AskFor()
        {
            if (!page.IsDestroyed && page.Visit == visit && attributes.HasUserAttr(Taken) && attributes.GetUserAttrValue(Taken) == 0)
                MenuManager.Instance.Ask(MessageId.CSGetJoinGuildAward, null, () => Timer.once(comesLate ? 1 : 0, Show));
        }
    }

    private static void Show()
    {
        MenuHelper.ShowAwardPage(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.GOLD, Num = Gold } } }, null);
        Player.addLocalSystemMessage(ChatType.SystemChat, Util._T("LOC_UI_GUILDDETAILINFO_JOIN_GUILD_SUCCESS"));
    }
}
