using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>The window of the player's guild. Its tabs show the guild's details, members, inventory and technologies.</summary>
public sealed class GuildMyInfo : FramePage
{
    /// <summary>The tabs in the order of <see cref="LegionType"/>.</summary>
    public UIButtonName[] LegionButtons;

    private LegionType first;

    /// <summary>Whether the player has just founded the guild.</summary>
    private bool isCreate;

    /// <summary>The guild window if it is open, otherwise null.</summary>
    public static GuildMyInfo? Shown => MenuManager.Instance.ShowPanels.OfType<GuildMyInfo>().FirstOrDefault();

    public void OpenTab(LegionType tab)
    {
        UIButtonName.MarkChosen(LegionButtons, (int)tab);
        switch (tab)
        {
            case LegionType.Legion_MemberList:
                this.Ask(MessageId.CSQueryGuildMemberReq, null, (SCQueryGuildMemberAck reply) => SwitchSubPanel(Const.Menu.PAGE_GUILD_MEMBER_LIST_UI, reply));
                break;
            case LegionType.Legion_Inventory:
                OwnGuild.Read(this, _ => SwitchSubPanel(Const.Menu.PAGE_GUILD_INVENTORY, null));
                break;
            case LegionType.Legion_Tech:
                SwitchSubPanel(Const.Menu.PAGE_GUILD_TECH, null);
                break;
            default:
                var isNew = isCreate;
                isCreate = false;
                SwitchSubPanel(Const.Menu.PAGE_GUILD_DETAIL_INFO, isNew);
                break;
        }
    }

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        UIButtonName.LetChoose(LegionButtons, tab => OpenTab((LegionType)tab));
    }

    protected override void _prepare_()
    {
        AudioManager.Instance.EnterAudioBus(AudioBus.GUILD);
        (first, isCreate) = InitialData is MenuHelper.DataWrapper<LegionType, bool> wish ? (wish.Item1, wish.Item2) : default;
    }

    /// <summary>
    /// Requests the guild's data again after changes in the guild, for example when a member gets new rights. All tabs of this page show this data.
    /// </summary>
    protected override void Follow(Following on)
    {
        foreach (var change in new[]
        {
            Const.UIEvents.EVENT_REFRESH_VOTE_NUM, Const.UIEvents.EVENT_GUILD_MEMBERLIST_UPDATE, Const.UIEvents.EVENT_GUILD_MEMBER_UI_REFRESH,
            Const.UIEvents.EVENT_GUILD_PRIVILEGE_UPDATE, Const.UIEvents.EVENT_GUILD_HOS_UPDATE,
        })
        {
            on.Hear(change, () => OwnGuild.Read(this));
        }

        on.Handle(MessageId.SCGuildChangeTitleNtf, static _ => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_MEMBERLIST_UPDATE));
        on.Handle(MessageId.SCGuildPrivilegeChangeNtf, static _ => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_PRIVILEGE_UPDATE));
        on.Handle(MessageId.SCGuildAnnounceUpdateNtf, TakeText);
        on.Hear(Const.UIEvents.EVENT_GUILD_CLOSE, Leave);
        on.Hear(Player.OnGuildQuitAction, TellOfLeaving);
    }

    protected override void _showEnd() => OpenTab(first);

    private static void TakeText(NetMessage message)
    {
        if (Util.BodyOf<SCGuildAnnounceUpdateNtf>(message) is not { } change)
            return;
        var guild = Player.LGData.LegionGuildInfo;
        if (change.Type == GuildAnnounceType.Announce)
            guild.announce = change.Announce;
        else if (change.Type == GuildAnnounceType.Declare)
            guild.declare = change.Announce;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_HOS_UPDATE);
    }

    /// <summary>
    /// Called when someone has left the guild. If it was another member, updates the member list. If it was the player of this client, shows a
    /// message and closes the guild's pages.
    /// </summary>
    private static void TellOfLeaving(uint who, bool isDismissed)
    {
        if (who != Player.PlayerId)
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_MEMBERLIST_UPDATE);
            return;
        }

        MenuHelper.ShowMessageBoxInTurn(
            Util._T(isDismissed ? "LOC_UI_GUILDDETAILINFO_MOVED_FROM_GUILD" : "LOC_UI_GUILDDETAILINFO_EXIT_GUILD_SUCCESS"),
            static () => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_CLOSE));
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF);
    }

    protected override void _submit_()
    {
        base._submit_();
        AudioManager.Existing?.LeaveAudioBus(AudioBus.GUILD);
    }
}
