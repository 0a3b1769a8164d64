using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>What each post may do. The design data fixes some of it.</summary>
public sealed class GuildRightsChange : GuildPage
{
    /// <summary>The bit of the right that each column stands for: the notice, inviting, dismissing and admitting.</summary>
    private static readonly int[] bits =
    [
        (int)GuildPrivilegeType.EnumGuildPrivilegeTypeAnnounce, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeInvite,
        (int)GuildPrivilegeType.EnumGuildPrivilegeTypeKick, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeAgree,
    ];

    /// <summary>A row for each post, the highest first.</summary>
    public GuildRightsChangeItem[] ChangeItems;

    public Button Ok;
    public Button Close;

    protected override void _init_()
    {
        LeaveBy(Close.Node);
        Ok.Click.Set(Save);
        foreach (var row in GuildPositionDataTable.Instance.filter(static _ => true).Take(ChangeItems.Length))
        {
            var item = ChangeItems[row.Position - 1];
            item.Name.Text = Util._T(row.Name);
            foreach (var (column, kind) in new[] { row.CanSetAnnouncement, row.CanInvite, row.CanKick, row.CanAgree }.Index())
                item.ShowGroups[column].Init(canChange: kind is 1 or 2);
        }
    }

    protected override void _prepare_()
    {
        foreach (var entry in (InitialData as SCQuerySelfGuildInfoAck)?.GuildInfo?.PrivilegeList?.PrivilegeList ?? [])
        {
            if (ChangeItems.ElementAtOrDefault((int)entry.GuildTitle - 1) is not { } item)
                continue;
            for (var column = 0; column < bits.Length; column++)
                item.ShowGroups[column].Value = (entry.Privilege >> bits[column] & 1) != 0;
        }
    }

    private void Save()
    {
        var rights = new GuildPrivilegeList();
        foreach (var (place, item) in ChangeItems.Index())
        {
            var mask = bits.Index().Where(bit => item.ShowGroups[bit.Index].Value).Aggregate(0u, static (sum, bit) => sum | 1u << bit.Item);
            rights.PrivilegeList.Add(new GuildPrivilege { GuildTitle = (GuildTitleType)(place + 1), Privilege = mask });
        }

        this.Ask(MessageId.CSSetGuildPrivilegeReq, new CSSetGuildPrivilegeReq { GuildId = Guild.LegionGuildInfo.LegionId, Privilege = rights }, () =>
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDRIGHTSCHANGE_SET_SUCCESS"));
            Leave();
        });
    }
}
