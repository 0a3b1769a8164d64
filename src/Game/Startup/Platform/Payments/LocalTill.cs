using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;

namespace Hufu.Game.Startup.Platform;

/// <summary>The store of the desktop platform. Players pay with play money.</summary>
/// <param name="ask">Shows a bill to the player.</param>
/// <param name="report">Receives the result of a purchase. The first text is an error message, or empty if there was no error. The second text is the
/// proof of payment, or empty if the payment isn't confirmed.</param>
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

            // Save the proof of payment first, so that a crash can't lose it.
            PaymentGuard.CompletePay(orderId, proof, consumed: true);
            report("", decision == LocalBill.Decision.Pay ? proof : "");
            if (decision == LocalBill.Decision.PayLater)
                slowProofs.Add(GameApp.StartCoroutine(DeliverLater(proof)));
        }));
    }

    /// <summary>
    /// Cancels all delayed deliveries of proofs of payment. Call this when the game has connected to the server. The game then sends all saved proofs
    /// itself, so a delayed delivery would only send the same proof again.
    /// </summary>
    public void DropSlowProofs()
    {
        slowProofs.ForEach(static task => task.Stop());
        slowProofs.Clear();
    }

    /// <summary>
    /// Delivers a proof of payment to the game after a delay. If the game is loading a scene when the delay ends, waits until the scene is loaded.
    /// </summary>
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
