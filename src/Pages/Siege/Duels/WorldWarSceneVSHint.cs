using Hufu.Game.Battles;
using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>Counts down to the next duel of a siege, and then lets the player join or watch it.</summary>
public sealed class WorldWarSceneVSHint : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Label InBattleLabel;
    public Label CountDonwLabel;

    /// <summary>Tells the player to hurry, because the opponent waits only for a limited time. The server doesn't send how long.</summary>
    public Label HurryLabel;
    public Button EnterButton;
    public Sprite EnterButtonSprite;

    /// <summary>Id of the duel that the player is waiting to enter, or 0.</summary>
    private ulong awaited;

    private (uint Duel, int Seconds)? shown;

    private static NetMsg.VSBattleBeginAck? Current => WorldWarSceneVSUI.Duels.Battles.ElementAtOrDefault((int)WorldWarSceneVSUI.Duels.CurrentVs);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        EnterButton.Click.Set(OnClickEnterButton);
    }

    protected override void _prepare_()
    {
        awaited = 0;
        shown = null;
        UpdateUI();
    }

    /// <summary>
    /// Opens the duel that the player has asked for, as soon as the server sends it. If the requested duel has ended in the meantime, the server
    /// sends the next duel. The page ignores that one, because the player hasn't asked for it.
    /// </summary>
    protected override void Follow(Following on) => on.Hear(Player.OnVsBattleBegin, () =>
    {
        if (awaited != 0 && Player.VSData.BattleId == awaited)
            VSLoading.Show(true);
        awaited = 0;
    });

    protected override void OnUpdate()
    {
        if (IsShowed && WorldWarSceneVSUI.Duels.IsEnd)
            Leave();
        else if (IsShowed)
            UpdateUI();
    }

    private static bool IsOwn(NetMsg.VSBattleBeginAck duel) => duel.Players.Any(static side => side.UserId == Player.PlayerId);

    private void UpdateUI()
    {
        var present = (WorldWarSceneVSUI.Duels.CurrentVs, Seconds: WorldData.Instance.WorldWarSceneVS.CdTime);
        if (present == shown || Current is not { } duel)
            return;
        shown = present;
        InBattleLabel.Node.Active = EnterButton.Node.Active = present.Seconds == 0;
        HurryLabel.Node.Active = present.Seconds == 0 && IsOwn(duel);
        CountDonwLabel.Node.Active = present.Seconds > 0;
        CountDonwLabel.Text = $"{Util._T("LOC_UI_FONT_10791")} {Util.ConvertToBigTime(present.Seconds)}";
        InBattleLabel.Text = Util._T(IsOwn(duel) ? "LOC_UI_SIEGE_DUEL_YOURS" : "LOC_UI_SIEGE_DUEL_RUNS");
        (EnterButtonSprite.SpriteName, EnterButton.Text) = IsOwn(duel) ? ("VSStart", Util._T("LOC_VS_START")) : ("VSWatch", Util._T("LOC_UI_SIEGE_DUEL_WATCH"));
    }

    /// <summary>Opens the duel, so that the player can fight in it or watch it.</summary>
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
