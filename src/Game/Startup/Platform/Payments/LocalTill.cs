using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// The store of the desktop platform. The servers keep the play money for which it sells, so the signed order is all the proof that they need.
/// It is in the journal before the game hears of it, so that a broken link or a killed program loses nothing.
/// </summary>
/// <param name="report">Tells the game an error, or a proof, or neither for a payment whose proof is still to come.</param>
internal sealed class LocalTill(Action<LocalBill> ask, Action<string, string> report)
{
    private const double SlowSeconds = 15;

    private readonly List<GameTask> slowProofs = [];

    public void Charge(int itemId, string description, string orderId, string sign)
    {
        if (sign.Length == 0)
        {
            report("Not Signed", "");
            return;
        }

        ask(new LocalBill(itemId, description, decision =>
        {
            if (decision == LocalBill.Decision.Cancel)
            {
                report("Cancelled", "");
                return;
            }

            var proof = JsonSerializer.Serialize(new { order_id = orderId, sign });
            PaymentGuard.CompletePay(orderId, proof, consumed: true);
            report("", decision == LocalBill.Decision.Pay ? proof : "");
            if (decision == LocalBill.Decision.PayLater)
                slowProofs.Add(GameApp.StartCoroutine(DeliverLater(proof)));
        }));
    }

    /// <summary>The game enters anew and shows the whole journal, so nothing is left to deliver.</summary>
    public void DropSlowProofs()
    {
        slowProofs.ForEach(static task => task.Stop());
        slowProofs.Clear();
    }

    /// <summary>Also over a battle, which ends all that belongs to the world before it; its news waits for the next screen.</summary>
    private IEnumerator<Wait> DeliverLater(string proof)
    {
        yield return Wait.RealSeconds(SlowSeconds);
        yield return Wait.Until(static () => !LevelLoader.IsLoadingLevel);
        Deliver(proof);
    }

    private void Deliver(string proof)
    {
        if (NetManager.Instance.GetConnection(Const.Server.OnlineServer) is { IsConnected: true })
            report("", proof);
    }
}
