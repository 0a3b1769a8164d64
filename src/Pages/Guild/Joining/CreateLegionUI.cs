using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>Founds a guild: what it takes, its name and its price.</summary>
public sealed class CreateLegionUI : Component
{
    private const int MostLetters = 8;
    private const int Draws = 50;

    public Node ColliderBox;
    public Button CloseButton;
    public Button CreateLegionButton;
    public Button RandomButton;
    public Label ConditionPlayerLevel;
    public Sprite ConditionPlayerLevelCheck;
    public Label ConditionTitle;
    public Sprite ConditionTitleCheck;
    public Label ConditionCostGoal;
    public InputField GuildName;

    private Action? founded;
    private bool isLevelMet;
    private bool isRankMet;
    private bool isAffordable;

    /// <summary>From the request on, unless it is refused.</summary>
    public bool IsFounding { get; private set; }

    public void Open(Action whenFounded)
    {
        founded = whenFounded;
        Node.Active = true;
        InitConditionInfo();
    }

    public void Close()
    {
        (Node.Active, GuildName.Value, IsFounding) = (false, "", false);
    }

    protected override void OnWake()
    {
        Events.Of(ColliderBox).Click.Set(Close);
        CloseButton.Click.Set(Close);
        CreateLegionButton.Click.Set(Found);
        RandomButton.Click.Set(() => GuildName.Value = DrawName());
    }

    private void InitConditionInfo()
    {
        var (player, rules) = (PlayerData.Instance, GuildCommonTable.Instance.row(0));
        isLevelMet = player.PlayerLevel >= rules.CreatePlayerLevel;
        isRankMet = player.RankId >= rules.CreatePlayerRank;
        isAffordable = player.SpecialMoney + player.BindSpecialMoney >= rules.CreateCost;
        Mark(ConditionPlayerLevel, ConditionPlayerLevelCheck, isLevelMet, Util.Fill("LOC_GUILD_CREATELEVELCONFINE", rules.CreatePlayerLevel));
        Mark(ConditionTitle, ConditionTitleCheck, isRankMet, Util.Fill("LOC_GUILD_CREATEPANEL_RANKQUEST", Util.sGetRankName((uint)rules.CreatePlayerRank)));
        ConditionCostGoal.Text = $"{rules.CreateCost}";
        ConditionCostGoal.Color = isAffordable ? GuildLook.Plain : GuildLook.Lacking;
    }

    private static void Mark(Label text, Sprite check, bool isMet, string condition)
    {
        (text.Text, text.Color, check.Node.Active) = (condition, isMet ? GuildLook.Met : GuildLook.Lacking, isMet);
    }

    /// <summary>Names that would be too long are drawn again.</summary>
    private static string DrawName()
    {
        var name = "";
        for (var i = 0; i < Draws && name.Length is 0 or > MostLetters; i++)
            name = Util._T(PlayerNameFirstTable.Instance.random().Name) + Util._T(PlayerNameSecondTable.Instance.random().Name) + Util._T(PlayerNameLastTable.Instance.random().Name);
        return name.Length > MostLetters ? name[..MostLetters] : name;
    }

    private void Found()
    {
        var name = GuildName.Value.Trim();
        if (Util.IsFilterShowChat(name))
            return;
        var fault = name.Length == 0 ? "LOC_UI_FONT_SANS_CREATE_LEGION_NAME_TIP"
            : name.Length > MostLetters ? "LOC_GUILD_CREATEPANEL_NAMETOOLONG"
            : !isLevelMet ? "LOC_UI_FONT_SANS_CREATE_LEGION_NO_ENOUGH_PLAYERLEVEL"
            : !isRankMet ? "LOC_UI_FONT_SANS_CREATE_LEGION_NO_ENOUGH_TITLE"
            : null;
        if (fault != null)
        {
            MenuHelper.ShowMessageBoxPage(Util._T(fault));
            return;
        }

        if (!isAffordable)
        {
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.GOLD);
            return;
        }

        IsFounding = true;
        this.Ask(T.CSCreateGuildReq, new CSCreateGuildReq { Name = name }, (SCCreateGuildAck reply) =>
        {
            PlayerData.Instance.GuildId = reply.GuildId;
            Node.Active = false;
            founded?.Invoke();
        }, _ => IsFounding = false);
    }
}
