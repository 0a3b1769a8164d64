/*
 * Edits four on/off rights for each guild post and sends them to the server as one bit mask per
 * post. _init_ builds the rows, _prepare_ unpacks the masks from the guild reply passed in as
 * InitialData, and Save packs the switches into new masks. Rows are matched to GuildPosts.All by
 * position, and columns to bitOfColumn, so these orders have to stay the same in all three
 * methods.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>Lets the player choose the rights of each post in the guild. Some rights are fixed in the tables.</summary>
public sealed class GuildRightsChange : GuildPage
{
    /// <summary>
    /// Bit position of each column's right in the privilege mask. The order must match the array in
    /// _init_: announcement, invite, kick, agree.
    /// </summary>
    private static readonly int[] bitOfColumn =
    [
        (int)GuildPrivilegeType.EnumGuildPrivilegeTypeAnnounce, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeInvite,
        (int)GuildPrivilegeType.EnumGuildPrivilegeTypeKick, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeAgree,
    ];

    public Grid Posts;
    public GuildRightsChangeItem PostTemplate;
    public Button Ok;
    public Button Close;

    /// <summary>One row for each post, highest first.</summary>
    public List<GuildRightsChangeItem> ChangeItems { get; } = [];

    protected override void _init_()
    {
        LeaveBy(Close.Node);
        Ok.Click.Set(Save);
        ChangeItems.ShowCopies(GuildPosts.All.Count(), PostTemplate, Posts);
        foreach (var (item, post) in ChangeItems.Zip(GuildPosts.All))
        {
            item.Name.Text = Util._T(post.Name);
            foreach (var (column, kind) in new[] { post.CanSetAnnouncement, post.CanInvite, post.CanKick, post.CanAgree }.Index())
                item.ShowGroups[column].Init(canChange: kind is 1 or 2);
        }
    }

    protected override void _prepare_()
    {
        var known = (InitialData as SCQuerySelfGuildInfoAck)?.GuildInfo?.PrivilegeList?.PrivilegeList ?? [];
        foreach (var (item, post) in ChangeItems.Zip(GuildPosts.All))
        {
            // A post without an entry in the reply keeps the switches as they are. The same
            // happens to all rows if InitialData holds no privilege list.
            if (known.FirstOrDefault(entry => (int)entry.GuildTitle == post.Position) is not { } rights)
                continue;
            // The shift binds tighter than the &. With mask 5 (binary 101), bit 2 gives 1, so the
            // switch is on, and bit 1 gives 0.
            for (var column = 0; column < bitOfColumn.Length; column++)
                item.ShowGroups[column].Value = (rights.Privilege >> bitOfColumn[column] & 1) != 0;
        }
    }

    private void Save()
    {
        var rights = new GuildPrivilegeList();
        foreach (var (item, post) in ChangeItems.Zip(GuildPosts.All))
        {
            // Starts empty and gains one bit for each switch that is on: bits 0 and 2 give 1 | 4 =
            // 5. Fixed rights are read from their switches too, so they are part of the mask.
            var mask = 0u;
            foreach (var (column, bit) in bitOfColumn.Index())
            {
                if (item.ShowGroups[column].Value)
                    mask |= 1u << bit;
            }

            rights.PrivilegeList.Add(new GuildPrivilege { GuildTitle = (GuildTitleType)post.Position, Privilege = mask });
        }

        this.Ask(MessageId.CSSetGuildPrivilegeReq, new CSSetGuildPrivilegeReq { GuildId = Guild.LegionGuildInfo.LegionId, Privilege = rights }, () =>
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDRIGHTSCHANGE_SET_SUCCESS"));
            Leave();
        });
    }
}
