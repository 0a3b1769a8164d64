using Hufu.Game.Battles;
using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>
/// Counts down to the next duel of a siege, and then lets the player ride into it or watch it. Who wants neither goes on to the field, where he
/// can give his orders meanwhile.
/// </summary>
public sealed class WorldWarSceneVSHint : PopupPage
{
    public Node Strip;

    /// <summary>Where it stands below the list of the duels, and where it hides least of the field.</summary>
    public Node UnderList;
    public Node OverField;
    public Button CloseButton;
    public Label InBattleLabel;
    public Label CountDonwLabel;

    /// <summary>Nobody tells how long the field waits for a player, only that it does not wait for ever.</summary>
    public Label HurryLabel;
    public Button EnterButton;
    public Sprite EnterButtonSprite;

    /// <summary>The duel that was asked for, until the server has told it.</summary>
    private ulong awaited;

    private (uint Duel, int Seconds)? shown;

    /// <summary>His hero's duel has begun.</summary>
    public static bool IsPlayerCalled => WorldData.Instance.WorldWarSceneVS.CdTime == 0 && Current is { } duel && IsOwn(duel);

    /// <summary>Beside the list of the duels it tells of each one. Over the field it only calls the player to his own.</summary>
    private static bool HasNews =>
        !WorldWarSceneVSUI.Duels.IsEnd && (Menus.IsTaken(Const.Menu.PAGE_WORLD_WAR_SCENE_VS) || IsPlayerCalled);

    private static NetMsg.VSBattleBeginAck? Current => WorldWarSceneVSUI.Duels.Battles.ElementAtOrDefault((int)WorldWarSceneVSUI.Duels.CurrentVs);

    /// <summary>Whoever is called to his duel gives it away with a button only, not with the back key.</summary>
    public override bool tryBack() => !IsPlayerCalled && base.tryBack();

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        EnterButton.Click.Set(OnClickEnterButton);
    }

    protected override void _prepare_()
    {
        awaited = 0;
        shown = null;
        UpdateUI();
    }

    /// <summary>A duel may have ended while the request was under way; then the one that is told is not the one that was meant.</summary>
    protected override void Follow(Following on) => on.Hear(Player.OnVsBattleBegin, () =>
    {
        if (awaited != 0 && Player.VSData.BattleId == awaited)
            VSLoading.Show(true);
        awaited = 0;
    });

    protected override void OnUpdate()
    {
        if (IsShowed && !HasNews)
            base.Leave();
        else if (IsShowed)
            UpdateUI();
    }

    protected override void Leave()
    {
        base.Leave();
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_SCENE_VS);
    }

    private static bool IsOwn(NetMsg.VSBattleBeginAck duel) => duel.Players.Any(static side => side.UserId == Player.PlayerId);

    private void UpdateUI()
    {
        Strip.LocalPosition = (WorldWarSceneVSUI.IsUp ? UnderList : OverField).LocalPosition;
        var present = (WorldWarSceneVSUI.Duels.CurrentVs, Seconds: WorldData.Instance.WorldWarSceneVS.CdTime);
        if (present == shown || Current is not { } duel)
            return;
        shown = present;
        InBattleLabel.Node.Active = EnterButton.Node.Active = present.Seconds == 0;
        HurryLabel.Node.Active = IsPlayerCalled;
        CountDonwLabel.Node.Active = present.Seconds > 0;
        CountDonwLabel.Text = $"{Util._T("LOC_UI_FONT_10791")} {Util.ConvertToBigTime(present.Seconds)}";
        InBattleLabel.Text = Util._T(IsOwn(duel) ? "LOC_UI_SIEGE_DUEL_YOURS" : "LOC_UI_SIEGE_DUEL_RUNS");
        CloseButton.Text = Util._T(IsPlayerCalled ? "LOC_UI_SIEGE_DUEL_ALONE" : "LOC_UI_SIEGE_TO_FIELD");
        (EnterButtonSprite.SpriteName, EnterButton.Text) = IsOwn(duel) ? ("VSStart", Util._T("LOC_VS_START")) : ("VSWatch", Util._T("LOC_UI_SIEGE_DUEL_WATCH"));
    }

    /// <summary>A duellist who was away when his duel began, or was watching another, has to ask for it like anybody else.</summary>
    private void OnClickEnterButton()
    {
        if (Current is not { } duel)
            return;
        if (IsOwn(duel) && Player.VSData.BattleId == duel.BattleId)
        {
            VSLoading.Show(true);
            return;
        }

        awaited = duel.BattleId;
        this.Ask(static (Action<NetRpc> done) => NetHelper.reqWorldWarVSBattleWatch(War.WorldWarId, done), refused: _ => awaited = 0);
    }
}
