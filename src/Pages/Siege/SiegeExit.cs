using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>The way from a siege back to the world.</summary>
internal static class SiegeExit
{
    /// <summary>Takes leave of the battle server first, if there is one. A refusal keeps the player in the field.</summary>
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

        // The player has read beside the field what happened on it: the ticker of the world doesn't tell it once more.
        Player.GetTopTipMsg().Clear();
        if (IsMiniWar)
            WorldMenuRestoreManager.addLastWorldUI(new LastWorldUIInfo(Const.Menu.PAGE_MINI_WORLD_WAR_LIST), isClear: true);
        SiegeEntry.Leave();
    }
}
