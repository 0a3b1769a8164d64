using Hufu.Game.Battles;
using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>Shows the duels with which a siege begins. If the player closes this page before all duels are over, they also leave the siege.</summary>
public sealed class WorldWarSceneVSUI : PopupPage
{
    public Label Force1Name;
    public Label Force2Name;
    public Sprite Force1Seal;
    public Sprite Force2Seal;
    public WorldWarSceneVSRow[] Rows;
    public Button BackButton;
    public Node OverTip;

    /// <summary>
    /// The last duels that were announced in the chat, so that nothing is announced twice. <c>Results</c> is the number of the last duel whose result
    /// was announced: 1 for the first duel, 0 for none. <c>Beginning</c> is the id of the last duel whose start was announced.
    /// </summary>
    private (uint Results, ulong Beginning) announced;

    internal static WorldWarVSBattleStatusAck Duels => WorldData.Instance.WorldWarSceneVS.Ack;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        foreach (var (index, row) in Rows.Index())
        {
            row.LiveButton.Click.Set(ShowHint);
            row.ReplayButton.Click.Set(() => Replay(Duels.Battles[index]));
        }
    }

    protected override void _prepare_() => UpdateUI();

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnWorldWarSceneVSChanged, OnWorldWarSceneVSChanged);
        on.Hear(Player.OnVsBattleBegin, OnVsbattleBeginAck);
    }

    protected override void _submit_() => Menus.hidePage(Const.Menu.PAGE_WORLD_BACKGROUND);

    protected override void Leave()
    {
        if (Player.IsInVS)
            return;
        if (Duels.IsEnd)
            base.Leave();
        else
            SiegeExit.Ask();
    }

    private static void ShowHint()
    {
        if (!Duels.IsEnd)
            Menus.showPage(Const.Menu.PAGE_WORLD_WAR_SCENE_VS_HINT);
    }

    private static void Replay(VSBattleBeginAck duel)
    {
        Player.VSData = PlayerData.MakeDuel(duel);
        VSLoading.Show(true);
    }

    private static void Announce(string key, VSBattlePlayer first, VSBattlePlayer second) =>
        Player.addLocalSystemMessage(ChatType.SystemChat, Util.Fill(key, WorldWarSceneVSHero.DisplayName(first), WorldWarSceneVSHero.DisplayName(second)));

    private void UpdateUI()
    {
        var status = Duels;
        if (status.Battles is [{ Players: [var attacker, var defender] }, ..])
        {
            Force1Name.Text = Game.World.ForceLook.Name((int)attacker.Force);
            Force1Seal.SpriteName = Game.World.ForceLook.Seal((int)attacker.Force);
            Force2Name.Text = Game.World.ForceLook.Name((int)defender.Force);
            Force2Seal.SpriteName = Game.World.ForceLook.Seal((int)defender.Force);
        }

        OverTip.Active = status.IsEnd;
        foreach (var (index, row) in Rows.Index())
        {
            if (row.Node.Active = index < status.Battles.Count)
                row.Show(status.Battles[index], isFinished: index < status.CurrentVs, isCurrent: index == status.CurrentVs && !status.IsEnd);
        }
    }

    private void OnWorldWarSceneVSChanged()
    {
        UpdateUI();
        ShowHint();
        if (Duels.CurrentVs == announced.Results || Duels.Battles.ElementAtOrDefault((int)Duels.CurrentVs - 1) is not { } last)
            return;
        announced.Results = Duels.CurrentVs;
        Announce(WorldWarSceneVSRow.HasFirstWon(last) ? "LOC_WORLD_WAR_SCENE_VS_WIN" : "LOC_WORLD_WAR_SCENE_VS_LOSE", last.Players[0], last.Players[1]);
    }

    private void OnVsbattleBeginAck()
    {
        var duel = Player.VSData;
        ShowHint();
        if (Player.IsInVS || duel.BattleId == announced.Beginning)
            return;
        announced.Beginning = duel.BattleId;
        Announce("LOC_WORLD_WAR_SCENE_VS_START", duel.Player1Data.Player, duel.Player2Data.Player);
    }
}
