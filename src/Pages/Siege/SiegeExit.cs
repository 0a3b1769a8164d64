using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>Leaves a siege and returns to the world.</summary>
internal static class SiegeExit
{
    /// <summary>
    /// Leaves the siege if the battle server allows it. The siege of the tutorial has no battle server, so the player can always leave it.
    /// </summary>
    public static void Ask()
    {
        if (WorldData.Instance.FakeWorldWar)
            Go();
        else if (IsMiniWar)
            Menus.Ask(ToBattle(MessageId.CSLeaveMiniWar, new NetMsg.CSLeaveMiniWar { WorldWarId = War.WorldWarId }), Go);
        else
            Menus.Ask(static (Action<NetRpc> done) => NetHelper.reqLeaveWorldWar(War.WorldWarId, done), Go);
    }

    public static void Go()
    {
        Time.Scale = 1;

        // Remove the system messages that arrived during the siege. Otherwise the main screen would show these old messages now.
        Player.GetTopTipMsg().Clear();
        if (IsMiniWar)
            WorldMenuRestoreManager.addLastWorldUI(new LastWorldUIInfo(Const.Menu.PAGE_MINI_WORLD_WAR_LIST), isClear: true);
        SiegeEntry.Leave();
    }
}
