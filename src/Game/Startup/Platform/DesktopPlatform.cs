using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// The platform of desktop computers. Its store only takes play money, and it collects no statistics. The packaged file "Platform.json" contains its
/// settings.
/// </summary>
public sealed class DesktopPlatform : INativePlatform
{
    /// <summary>
    /// Preference that is set after the player has signed out. The next login then asks for an account instead of using the last one.
    /// </summary>
    public const string SignedOut = "signedOut";

    /// <summary>
    /// Key for <see cref="getData"/>. The value is the error code from the last time the server was asked to sign a login or a payment.
    /// </summary>
    public const string SignError = "signError";

    private readonly ConcurrentDictionary<string, string> data = new(ReadEdition());
    private readonly LocalTill till;
    private INativePlatformCallback callback = null!;
    private Credentials? shown;

    /// <param name="showBill">Asks the player to confirm a payment. By default, this opens the payment page.</param>
    public DesktopPlatform(Action<LocalBill>? showBill = null) =>
        till = new LocalTill(showBill ?? (static bill => MenuManager.Instance.showPage(LocalBill.Page, bill)), ReportPayment);

    public void setCallback(INativePlatformCallback callback) => this.callback = callback;

    public string getData(string name) => data.GetValueOrDefault(name, "");

    public void setData(string name, string value) => data[name] = value;

    public void loadData(string name, string parameter) => callback.onLoadDataComplete(null);

    public string prepareLoginSignReq(bool auto, string type)
    {
        if (type != "Continue")
            shown = AsksAnew(auto) || LoginMemory.Visitor.Length == 0 ? null : Credentials.Of(LoginMemory.Visitor);
        return shown == null
            ? ""
            : JsonSerializer.Serialize(new { Account = shown.UserName, shown.Key, shown.IsPassword, House = OwnRealm.Current?.Key ?? "" });
    }

    /// <summary>
    /// Logs the player in to the selected account. If no account is selected yet, selects the last one or asks the player to choose. If the server
    /// has refused the login, shows the error and lets the player try again.
    /// </summary>
    /// <param name="sign">The server's proof that the player may use the account. Empty if the server has refused the login, or if no account is
    /// selected yet.</param>
    public void login(bool auto, string type, string sign)
    {
        if (shown == null)
        {
            AskForAccount(pages => pages.Ask(!AsksAnew(auto), Continue));
            return;
        }

        if (sign.Length == 0)
        {
            TellRefusal(shown, (ErrorCode)int.Parse(getData(SignError), CultureInfo.InvariantCulture));
            return;
        }

        LoginMemory.Delete(SignedOut);
        data["uid"] = data["username"] = shown.UserName;
        data["token"] = sign;
        callback.onLoginComplete("");
    }

    public string preparePaySignReq(int id, int price, string description, string orderId, string notifyUrl) => orderId;

    public void pay(int id, int price, string description, string orderId, string notifyUrl, string sign) => till.Charge(id, description, orderId, sign);

    public void onEvent(string name, string[] args)
    {
        if (name == "serverConnect")
            till.DropSlowProofs();
    }

    public void tryQuit() => callback.onQuitComplete(true);

    private static Dictionary<string, string> ReadEdition() =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(StreamingAssets.GetTextAssetsString("Platform.json") ?? "{}") ?? [];

    private static bool AsksAnew(bool auto) => !auto || LoginMemory.Has(SignedOut);

    private void ReportPayment(string error, string proof)
    {
        data["PayFinishReq"] = proof;
        data["notPayWait"] = proof.Length == 0 ? "1" : "";
        callback.onPayComplete(error);
    }

    /// <summary>
    /// Handles a refused login. After a wrong password, asks for the password again. After most other errors, tries the same account again, because
    /// the error may be temporary.
    /// </summary>
    private void TellRefusal(Credentials refused, ErrorCode error)
    {
        if (error == ErrorCode.ErrorPassword)
        {
            AskForAccount(pages => pages.AskAgain(refused.UserName, Continue));
            return;
        }

        LoginUI.Instance?.HideWaitUI();
        NetNotifyUI.Show(Const.GetErrorCodeLoc((int)error), () =>
        {
            if (error == ErrorCode.SourceAccountIllegal)
                AskForAccount(pages => pages.Ask(auto: false, Continue));
            else
                Continue(refused);
        });
    }

    private void AskForAccount(Action<FakeSDK> ask)
    {
        if (FakeSDK.Instance is { } pages)
        {
            ask(pages);
            return;
        }

        Log.Error("No scene has the account page.");
        callback.onLoginComplete("Not Supported");
    }

    private void Continue(Credentials credentials)
    {
        shown = credentials;
        callback.onLoginComplete("Continue");
    }
}
