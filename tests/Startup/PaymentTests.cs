/*
 * Checks a purchase from the order to the final answer, with the real client code against a
 * LoopbackServer. The test's thread runs the client and pumps it with Until, while Serve answers
 * on a second thread, because its Receive waits for the client's next message. The answers list
 * carries the result back to the test.
 */
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Net.Tests;
using Hufu.Tests.Shared;
using NetMsg;
using Onlineproto;

namespace Hufu.Startup.Tests;

public sealed class PaymentTests : NetTest
{
    private readonly LoopbackServer server = new();
    private readonly PlatformSDK platform;

    public PaymentTests()
    {
        Utility.PackageFolder = ProjectFolder.Content;
        Connect(Const.Server.OnlineServer, server);
        // The desktop platform pays each bill at once, so the failure that the test expects can
        // only come from the server.
        platform = new PlatformSDKAndroid(new DesktopPlatform(static bill => bill.Decide(LocalBill.Decision.Pay)));
        platform.SetData("SkipPayWait", "");
        platform.ContinueIncompletePayments();
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
        // The payment guard keeps its journal outside this object, so order 7 must be taken out of
        // it.
        PaymentGuard.RemoveTransaction("7");
    }

    [Fact]
    public void A_payment_reports_only_the_result_of_its_own_order()
    {
        var answers = new List<string>();
        var serving = new Thread(Serve);
        serving.Start();
        platform.Pay(1, 6, "Gold", answers.Add);
        Until(() => answers.Count > 0);
        serving.Join();
        // The success of order 6 arrives first. If it were taken for this purchase, the list would
        // hold another answer.
        Assert.Equal(["Server Error"], answers);
    }

    /// <summary>
    /// Acts as the server while the client buys something. The purchase gets the order number 7. After the payment, the server first reports that an
    /// older order, number 6, has succeeded. Then it reports that order 7 has failed.
    /// </summary>
    private void Serve()
    {
        while (true)
        {
            switch (server.Receive().Type)
            {
                case MessageId.CSPayOrderIdReq:
                    server.Send(MessageId.CSPayOrderIdReq, new SCPayOrderIdAck { OrderId = 7 });
                    break;
                case MessageId.CSPaySignReq:
                    server.Send(MessageId.CSPaySignReq, new SCPaySignAck { Sign = "signed" });
                    break;
                case MessageId.CSPayOrderFinishReq:
                    server.Send(MessageId.SCPayOrderFinishNtf, new SCPayOrderFinishNtf { CpOrderId = 6, Success = true });
                    server.Send(MessageId.SCPayOrderFinishNtf, new SCPayOrderFinishNtf { CpOrderId = 7 });
                    return;
            }
        }
    }
}
