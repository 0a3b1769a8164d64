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
/// The platform of a desktop machine. Its store sells for play money and it has no statistics; accounts are those of the account page, and the login
/// server signs whoever shows it the right key. The packaged file "Platform.json" holds the data of the edition.
/// </summary>
public sealed class DesktopPlatform : INativePlatform
{
    /// <summary>The preference that stands once the player has signed out, until he names himself: no name is taken without asking him.</summary>
    public const string SignedOut = "signedOut";

    /// <summary>The datum that says why the login server has not signed, as the number of an <see cref="ErrorCode"/>.</summary>
    public const string SignError = "signError";

    private readonly ConcurrentDictionary<string, string> data = new(ReadEdition());
    private readonly LocalTill till;
    private INativePlatformCallback callback = null!;
    private Credentials? shown;

    /// <param name="showBill">Lets the player decide about a payment; the payment box unless something else is given.</param>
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

    /// <summary>The player's name must be known before the server can sign it: then the login goes on with a second step.</summary>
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

    /// <summary>Only a wrong password is asked for anew. Whatever else stands in the way may be gone when he tries again.</summary>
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
