using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// Replaces the SDK of a platform during development. Players sign in on the game's own account pages. Values that the platform would store are kept
/// in the preferences.
/// </summary>
public sealed class PlatformSDKInternal : PlatformSDK
{
    public const int DefaultSource = 5;
    public const int DefaultPlatformId = 0;

    public PlatformSDKInternal()
    {
        if (!PlatformUtils.IsDevMode())
            SetData("IsShowLoginVedio", "video");
    }

    public override int SourceId => DefaultSource;

    public override int PlatformId => DefaultPlatformId;

    public override void SetData(string name, string value) => Preferences.Set(name, value);

    public override string GetData(string name) => Preferences.GetText(name);

    public override bool CheckFlag(string name) => Preferences.Has(name);

    public override void Login(bool auto, LoginCallback callback) => FakeSDK.Instance?.Ask(auto, credentials =>
    {
        OnEvent("login", credentials.UserName);
        callback(credentials.UserName, credentials.UserName, "");
    });

    public override void Logout() => NotifyLogout();

    public override void Quit(Action<bool> callback) => MenuHelper.AskToQuit(callback);
}
