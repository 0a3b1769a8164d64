using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>For players without a guild: lists the guilds of their country, and lets them join one or found their own.</summary>
public sealed class GuildCreatePanelUI : GuildPage
{
    private const int LastListed = 49;

    public Button CloseButton;
    public Button FindButton;
    public Button CreateButton;
    public InputField InputData;
    public UIBetterWrapContent LegionWrapContent;
    public Node Nothing;

    /// <summary>Name of the guild that is selected in the list.</summary>
    public Label LegionInfoName;
    public Node LegionInfoFacts;
    public Label LegionInfoHeadName;
    public Label LegionInfoLevel;
    public Label LegionInfoPeople;
    public Label LegionInfoDeclare;

    public CreateLegionUI CreatePanelUI;

    private ulong chosen;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        FindButton.Click.Set(Search);
        InputData.Submitted.Add(_ => Search());
        CreateButton.Click.Set(() => CreatePanelUI.Open(() => EnterGuild(isNew: true)));
    }

    protected override void _prepare_()
    {
        CreatePanelUI.Close();
        InputData.Value = "";
        ShowGuilds();
    }

    protected override void Follow(Following on) => on.Hear(Player.OnGuildAddAction, (_, guild) =>
    {
        // Open the guild's page if a guild has accepted the player. If the player has founded a guild, the callback of CreatePanelUI opens the page.
        if (guild != 0 && !CreatePanelUI.IsFounding)
            EnterGuild(isNew: false);
    });

    protected override void _restore(ActionResult ended)
    {
        this.Ask(MessageId.CSQueryGuildListReq, new CSQueryGuildListReq { End = LastListed }, (SCQueryGuildListAck reply) => Guild.UpdateLegionLists(reply, ShowGuilds));
        ended(ActionResultType.SUCCESS);
    }

    protected override void Leave()
    {
        CreatePanelUI.Close();
        base.Leave();
    }

    private void ShowGuilds()
    {
        var guilds = Guild.LegionLists;
        var order = guilds.OrderByDescending(static guild => (guild.legionLevel, guild.totalNum)).ToList();
        guilds.Clear();
        guilds.AddRange(order);
        LegionWrapContent.Show(guilds, (LegionTemplete row, LGuildInfo guild) => row.Show(guild, guild.LegionId == chosen, () => Choose(guild.LegionId), () => Apply(guild.LegionId)));
        Nothing.Active = guilds.Count == 0;
        Choose(guilds.FirstOrDefault()?.LegionId ?? 0);
    }

    private void Choose(ulong id)
    {
        chosen = id;
        LegionWrapContent.UpdateAllItem();
        var guild = Guild.LegionLists.Find(listed => listed.LegionId == id);
        LegionInfoName.Text = guild?.legionName ?? "";
        LegionInfoDeclare.Text = Util._T(guild?.declare ?? "LOC_UI_GUILD_CREATE_NO_GUILD_TITLE");
        LegionInfoFacts.Active = guild != null;
        if (guild == null)
            return;
        LegionInfoHeadName.Text = Util.GetNickName(guild.headName);
        LegionInfoLevel.Text = Wording.Level(guild.legionLevel);
        LegionInfoPeople.Text = LegionTemplete.MembersOf(guild);
    }

    private void Search()
    {
        if (InputData.Value.Length == 0)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDCREATEPANELUI_SEARCH_CONTENT_NOT_EMPTY"));
            return;
        }

        this.Ask(MessageId.CSSearchGuildReq, new CSSearchGuildReq { Name = InputData.Value }, (SCSearchGuildAck reply) => Guild.UpdateLegionLists(reply, () =>
        {
            ShowGuilds();
            if (reply.GuildInfoList.Count == 0)
                MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILDCREATEPANELUI_SEARCH_GUILD_NOT_EXIST"));
        }));
    }

    /// <summary>
    /// Sends the player's application to a guild, and marks the guild in the list. When the guild accepts the player, <see cref="Follow"/> opens the
    /// guild's page.
    /// </summary>
    private void Apply(ulong id) => this.Ask(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = id }, (SCJoinGuildAck _) =>
    {
        if (Guild.UpdateLegionData(id))
            LegionWrapContent.UpdateAllItem();
    });

    /// <summary>Replaces this page with the page of the player's new guild.</summary>
    private void EnterGuild(bool isNew) => ReadGuild(_ =>
    {
        Guild.ReAddTechBuffsData();
        Tip.Say(isNew ? "LOC_UI_GUILDCREATEPANELUI_CREATE_SUCCESS" : "LOC_UI_GUILDCREATEPANELUI_ENTER_GUILD", Guild.LegionGuildInfo.legionName);
        if (isNew)
            PlayerData.SDKDataEventHandle(Const.SDKEventName.CREATEGUILD, []);
        MenuManager.Instance.showPage(
            Const.Menu.PAGE_GUILD_MY_INFO, new MenuHelper.DataWrapper<LegionType, bool>(LegionType.Legion_Details, isNew), _ => MenuManager.Instance.hidePage(PageName));
    }, "LOC_UI_GUILDDETAILINFO_GET_GUILD_DETAILS_FAILED");
}
