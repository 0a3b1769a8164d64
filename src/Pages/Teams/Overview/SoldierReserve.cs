using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>Shows the soldiers in reserve, and a panel of tokens that add soldiers. A tap on a token uses one.</summary>
public class SoldierReserve : PagePart
{
    private const int FirstToken = 11;
    private const int LastToken = 19;

    public Label Soldiers;

    /// <summary>Says how many trained soldiers can be collected.</summary>
    public Label Recruits;
    public Node AddSoldierBtn;
    public Node AddSoldierPanel;
    public Node SoldierAddPanelBg;
    public ScrollView TokenView;
    public Grid Tokens;
    public SoldierToken TokenTemplate;
    public Node NoTokens;
    public Node ShowSoldierTokenBtn;

    private readonly List<SoldierToken> tokens = [];

    /// <summary>Called when the list of ways to get soldier tokens has opened.</summary>
    public Action? WayShown { get; set; }

    protected virtual string WorthKey => "LOC_UI_PLAYERRESOURCECHOOSEUI_SOLIDER_POWER";

    protected override void OnWake()
    {
        Events.Of(AddSoldierBtn).Click.Set(() => InitSoldierAddPanel(isResetPosition: true));
        Events.Of(SoldierAddPanelBg).Click.Set(() => AddSoldierPanel.Close());
        Door.To(ShowSoldierTokenBtn, Const.Menu.PAGE_GET_WAY_MESSAGEBOX_UI, () =>
            MenuHelper.ShowGetWayMessageBoxUI(LastToken, SourceItemType.ITEM, -1, AwardItemType.ITEM, _ => WayShown?.Invoke()));
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnSoldiersChanged, UpdateSoldiers);
        on.Hear(Player.OnItemsChanged, OnItemChanged);
    }

    protected override void Refresh()
    {
        AddSoldierPanel.Close();
        UpdateSoldiers();
    }

    protected void UpdateSoldiers()
    {
        Soldiers.Text = $"{TeamActions.Reserve}";
        var recruits = BarrackSlots.GetCanReceiveNum();
        Recruits.Node.Active = recruits > 0;
        Recruits.Text = Util.Fill("LOC_UI_TEAMS_RECRUITS_WAIT", recruits);
    }

    protected void OnItemChanged()
    {
        if (AddSoldierPanel.Active)
            InitSoldierAddPanel(isResetPosition: false);
    }

    protected virtual void Wire(SoldierToken token) => Events.Of(token).Click.Set(() => Use(token.Item, 1));

    /// <summary>Uses items that add soldiers to the player's reserve.</summary>
    /// <param name="item">The player's stack of these items.</param>
    /// <param name="count">Number of items to use.</param>
    /// <param name="answered">Called when the reply arrives, whether the request succeeded or not.</param>
    protected void Use(LocalPropData item, int count, Action? answered = null) =>
        this.Ask(done => NetHelper.reqUseItem(item.UID, count, done), answered, _ => answered?.Invoke());

    private void InitSoldierAddPanel(bool isResetPosition)
    {
        var shown = tokens.Where(token => token.Node.Active && !isResetPosition).Select(static token => token.Item);
        var held = Enumerable.Range(FirstToken, LastToken - FirstToken + 1).Select(Player.GetPropByid).OfType<LocalPropData>().ToList().KeepPlaces(shown);
        AddSoldierPanel.Active = true;
        NoTokens.Active = held.Count == 0;
        tokens.ShowCopies(held, TokenTemplate, Tokens, (token, item) =>
        {
            token.Show(item, WorthKey);
            Wire(token);
        });

        if (isResetPosition)
            TokenView.ResetToStart();
    }
}
