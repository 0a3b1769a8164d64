/*
 * Logs a tester in as the user that MockSDK's prompt returns, ignoring the auto flag and passing
 * an empty user name. Without a MockSDK instance, Login does nothing and its callback isn't
 * called.
 */
using Hufu.Game.Platform;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup.Platform;

/// <summary>A login for testers. They can enter the game as any user.</summary>
public sealed class PlatformSDKMock : PlatformSDK
{
    public const int DefaultSource = 5;

    public override int SourceId => DefaultSource;

    public override int PlatformId => MockSDK.platformId;

    public override bool CheckFlag(string name) => name == "MockUserId";

    public override void Login(bool auto, LoginCallback callback) => MockSDK.Instance?.Ask((user, session) => callback(user, "", session));

    public override void Quit(Action<bool> callback) => MenuHelper.AskToQuit(callback);
}
