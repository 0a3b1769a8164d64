/*
 * Requests the carts of the current war and, once the reply arrives, fills one row for each agent
 * in it, matched by index.
 */
using Hufu.Game.Net;

namespace Hufu.Pages.Siege;

/// <summary>Lists the supply carts of the player's side.</summary>
public sealed class WorldWarSceneCartListUI : ForceListPage
{
    protected override void Follow(Following on) => FetchAnew();

    protected override void Fetch() => this.Ask(
        static (Action<NetRpc> done) => NetHelper.reqWorldWarCartList(War.WorldWarId, done),
        (NetMsg.WorldWarCartListAck carts) => Refresh(carts.Agents.Count, (row, index) => row.Init(carts.Agents[index])));
}
