using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Onlineproto;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// Base class for platforms on which players log in and pay. Before each payment, the game server creates an order. Some platforms only accept a
/// login or a payment with a signature. The game's servers create this signature.
/// </summary>
public abstract class PlatformSDKBase : PlatformSDK
{
    // The callback of each payment, by the id of the order. Several payments can be in progress at the same time.
    private readonly Dictionary<string, Action<string>> payers = [];
    private string selectPageName = "";
    private bool hasRechargeConfig;
    private LoginCallback? loginCallback;
    private Action<string>? payCallback;
    private Action<bool>? quitCallback;
    private int sourceId;
    private int platformId;

    public override int SourceId => sourceId;

    public override int PlatformId => platformId;

    public override bool CheckFlag(string name) => GetData(name).Length > 0;

    public override void Login(bool auto, LoginCallback callback)
    {
        Log.Info($"SDK Start login {DateTime.Now.ToString(CultureInfo.InvariantCulture)}");
        loginCallback = callback;
        if (auto || selectPageName.Length == 0)
            StartLogin(auto, "");
        else
            SelectLogin(selectPageName, type => StartLogin(false, type));
    }

    public override void Pay(int id, int price, string description, Action<string> callback)
    {
        payCallback = callback;
        if (!hasRechargeConfig)
            OnEvent("rechargeConfig", ListProducts());
        hasRechargeConfig = true;
        RequestOrder(id, description, (orderId, notifyUrl, payToken) =>
        {
            if (orderId.Length == 0)
            {
                callback("Can not create cp order!");
                return;
            }

            payers[orderId] = callback;
            OnEvent("payRequest", orderId, $"{id}", $"{price}", payToken);
            if (CheckFlag("SkipPayWait"))
                MenuHelper.HideWaiting();
            StartPay(id, price, description, orderId, notifyUrl);
        });
    }

    public override void OnEvent(string name, params string[] args)
    {
        if (name == "serverConnect")
            ContinueIncompletePayments();
    }

    protected abstract void StartLogin(bool auto, string type);

    protected abstract void StartPay(int id, int price, string description, string orderId, string notifyUrl);

    /// <summary>Reads the platform's constant values, such as its id. Call this as soon as <see cref="PlatformSDK.GetData"/> works.</summary>
    protected void Init()
    {
        sourceId = int.Parse(GetData("SourceId"), CultureInfo.InvariantCulture);
        platformId = int.Parse(GetData("PlatformId"), CultureInfo.InvariantCulture);
        selectPageName = GetData("SelectPageName");
    }

    /// <summary>Asks the server to sign a request to the platform. The callback receives the signature, or an empty text after an error.</summary>
    protected void RequestSign(bool isLogin, string request, Action<string> callback)
    {
        if (request.Length == 0)
        {
            callback("");
            return;
        }

        var (slot, type) = isLogin ? (Const.Server.LoginServer, MessageId.CSLoginSignReq) : (Const.Server.OnlineServer, MessageId.CSPaySignReq);
        var body = new CSPaySignReq { SignStr = request, PlatformId = (uint)PlatformId };
        NetManager.Instance.send(slot, NetRpc.Create(type, body, (NetMessage answer) =>
        {
            var sign = answer.GetData<SCPaySignAck>()?.Sign ?? "";
            var error = answer.Error == ErrorCode.NoError && sign.Length == 0 ? ErrorCode.DataError : answer.Error;
            if (error != ErrorCode.NoError)
                Log.Warning($"The platform's request was not signed: {error}");
            SetData(DesktopPlatform.SignError, $"{(int)error}");
            callback(sign);
        }));
    }

    protected void KeepQuitCallback(Action<bool> callback) => quitCallback = callback;

    protected override void AfterPaymentComplete(SCPayOrderFinishNtf order)
    {
        var orderId = OrderIdOf(order);
        if (payers.TryGetValue(orderId, out var payer))
        {
            // The error "HasBeenFinished" also means success: the server has already accepted the payment. This happens if the game sends the receipt
            // twice, for example after a lost connection.
            var error = order.Success || order.Errcode == (uint)ErrorCode.HasBeenFinished ? "" : "Server Error";
            if (error.Length == 0)
                payers.Remove(orderId);
            OnEvent("payComplete", orderId, error);
            payer(error);
        }

        UIUpdateTips.Instance?.uiTipsActive.CheckAllActivityState(isSendEventToActPanel: true);
    }

    protected void OnNativeLoginComplete(string error)
    {
        switch (error)
        {
            case "":
                if (Interlocked.Exchange(ref loginCallback, null) is not { } callback)
                {
                    Log.Info("SDK LoginCallback Is Null");
                    return;
                }

                GameApp.RunOnMainThread(() =>
                {
                    var uid = GetData("uid");
                    ReportFirstLoginOfDay(uid);
                    callback(uid, GetData("username"), GetData("token"));
                });
                break;
            case "Continue":
                GameApp.RunOnMainThread(() => StartLogin(false, "Continue"));
                break;
            default:
                Log.Error($"PlatformSDK Login Error {error}");
                if (error != "Not Supported" && loginCallback is { } again)
                    GameApp.RunOnMainThread(() => Login(false, again));
                break;
        }
    }

    protected void OnNativeLogout()
    {
        OnEvent("exitServer");
        GameApp.RunOnMainThread(NotifyLogout);
    }

    protected void OnNativeQuitComplete(bool quit)
    {
        if (quitCallback is { } callback)
            GameApp.RunOnMainThread(() => callback(quit));
    }

    protected void OnNativePayComplete(string error)
    {
        if (error.Length > 0)
        {
            AnswerPayer(error);
            return;
        }

        var receipt = GetData("PayFinishReq");
        if (receipt.Length > 0)
        {
            SetData("PayFinishReq", "");
            FinishPayment(receipt);
        }

        if (GetData("notPayWait").Length > 0)
            AnswerPayer("No Pay Wait");
    }

    /// <summary>
    /// Returns the ids of all items on sale. Each item has two ids, separated by "|": its id in the game, and its id in the platform's store. Items
    /// are separated by semicolons.
    /// </summary>
    private static string ListProducts()
    {
        var products = new List<string>();
        ShopRechargeTable.Instance.eachTable(row => products.Add($"{row.ItemID}|{row.ProductId()}"));
        return string.Join(';', products);
    }

    private static void RequestOrder(int id, string name, Action<string, string, string> callback) =>
        NetHelper.send(NetRpc.Create(MessageId.CSPayOrderIdReq, new CSPayOrderIdReq { GoodsId = (uint)id, GoodsName = name }, (NetMessage answer) =>
        {
            if (answer.Error != ErrorCode.NoError)
                Log.Error($"There is no order for item {id}: {answer.Error}");
            if (answer.GetData<SCPayOrderIdAck>() is { } order)
                callback(order.OrderId.ToString(CultureInfo.InvariantCulture), order.CallBackAddr, order.ExtraInfo);
            else
                callback("", "", "");
        }));

    private void ReportFirstLoginOfDay(string uid)
    {
        if (PlatformUtils.IsFirstOfDay(uid))
            OnEvent("IsFirstLoginToday");
    }

    private void AnswerPayer(string error)
    {
        if (payCallback is { } callback)
            GameApp.RunOnMainThread(() => callback(error));
    }
}
