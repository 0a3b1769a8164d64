/*
 * Connects the game's login, payment and quit flows to a native platform object. Requests go down
 * through overrides such as StartLogin, which the base class calls once it has chosen a login
 * type. Results come back through the explicit callback methods, which hand them to the base
 * class's OnNative handlers. The constructor registers the callback and then calls Init, so the
 * native object must already be able to answer getData at that point.
 */
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup.Platform;

/// <summary>Forwards all calls to a separate platform layer, an <see cref="INativePlatform"/>.</summary>
public sealed class PlatformSDKAndroid : PlatformSDKBase, INativePlatformCallback
{
    private readonly INativePlatform native;
    /// <summary>
    /// Holds one callback at a time: a later LoadData replaces it.
    /// </summary>
    private Action<string?>? loadDataCallback;

    public PlatformSDKAndroid(INativePlatform native)
    {
        this.native = native;
        native.setCallback(this);
        // Init reads the platform's ids through GetData, which needs the native field to be set.
        Init();
    }

    public override string GetData(string name) => native.getData(name);

    public override void SetData(string name, string value) => native.setData(name, value);

    public override void LoadData(string name, string parameter, Action<string?> callback)
    {
        // Stored before the native call, so that an answer that arrives during the call finds it.
        loadDataCallback = callback;
        native.loadData(name, parameter);
    }

    public override void OnEvent(string name, params string[] args)
    {
        // The base class goes first: on "serverConnect" it continues incomplete payments before
        // the native layer hears of the event.
        base.OnEvent(name, args);
        native.onEvent(name, args);
    }

    /// <summary>
    /// Opens the terms of service ("TOS") or the privacy terms ("PIC"). For any other name, shows a message that the service isn't available.
    /// </summary>
    public override void Open(string name, IReadOnlyDictionary<string, string>? args = null)
    {
        if (name is "TOS" or "PIC")
        {
            HelpSystem.Open(new MenuHelper.HelpMenuDataWrapper
            {
                Tittle = Util._T(name == "TOS" ? "LOC_UI_TOS_TERMS" : "LOC_UI_TOS_PRIVACY"),
                Desc = TermOfServicesUI.LoadContent(name == "TOS" ? "TermOfServices" : "PersonInformationClause"),
            });
        }
        else
        {
            Tip.Say("LOC_PLATFORM_NO_SERVICE");
        }
    }

    public override void Logout() => LoginMemory.Write(DesktopPlatform.SignedOut, "1");

    public override void CompletePayment(string orderId) => PaymentGuard.CompleteTransaction(orderId);

    public override void Quit(Action<bool> callback)
    {
        // An empty "hasQuit" value means that the game asks with its own menu. Otherwise the
        // native layer decides and answers through onQuitComplete, so the callback must be kept
        // before tryQuit.
        if (GetData("hasQuit").Length == 0)
        {
            MenuHelper.AskToQuit(callback);
            return;
        }

        KeepQuitCallback(callback);
        native.tryQuit();
    }

    void INativePlatformCallback.onLoginComplete(string error) => OnNativeLoginComplete(error);

    void INativePlatformCallback.onLogout() => OnNativeLogout();

    void INativePlatformCallback.onPayComplete(string error) => OnNativePayComplete(error);

    void INativePlatformCallback.onQuitComplete(bool quit) => OnNativeQuitComplete(quit);

    /// <summary>
    /// The field is read when the main thread runs this, not when the answer arrives.
    /// </summary>
    void INativePlatformCallback.onLoadDataComplete(string? result) => GameApp.RunOnMainThread(() => loadDataCallback?.Invoke(result));

    protected override string GetIncompletePayments() => PaymentGuard.GetIncompletePayments();

    /// <summary>
    /// If the native layer prepares an empty request, RequestSign skips the server and the login
    /// goes ahead at once with an empty signature.
    /// </summary>
    protected override void StartLogin(bool auto, string type) =>
        RequestSign(isLogin: true, native.prepareLoginSignReq(auto, type), sign => native.login(auto, type, sign));

    /// <summary>
    /// The same five values go into the signed request and into the payment, so change them in both
    /// places together.
    /// </summary>
    protected override void StartPay(int id, int price, string description, string orderId, string notifyUrl) =>
        RequestSign(isLogin: false, native.preparePaySignReq(id, price, description, orderId, notifyUrl), sign =>
            native.pay(id, price, description, orderId, notifyUrl, sign));
}
