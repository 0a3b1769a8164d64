using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Design;
using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Pages.Debug;

/// <summary>Tries out the platform's functions one after another: login, statistics, quitting and payment.</summary>
[Harness("platform", "a walk through the platform: login, statistics, quitting, paying")]
public sealed class TestPlatformSDK : Component
{
    protected override void OnStart() => StartTask(Walk());

    private static void LogLogout() => Log.Info("Logout");

    protected override void OnDestroy() => PlatformSDK.Instance.OnLogout -= LogLogout;

    private static IEnumerator<Wait> Walk()
    {
        var platform = PlatformSDK.Instance;
        yield return Wait.Seconds(1);
        Log.Info($"StartLogin SourceId {platform.SourceId} PlatformID {platform.PlatformId}");
        platform.OnLogout += LogLogout;
        var hasAnswered = false;
        platform.Login(auto: true, (uid, name, _) =>
        {
            Log.Info($"Login {uid} {name}");
            hasAnswered = true;
        });
        yield return Wait.Until(() => hasAnswered);

        platform.OnEvent("testEvent1", "arg1");
        platform.OnEvent("testEvent2", "arg1", "arg2");
        platform.OnEvent("testEvent3", "arg1", "arg2", "arg3");
        yield return Wait.Seconds(1);

        hasAnswered = false;
        platform.Quit(yes =>
        {
            Log.Info($"quit {yes}");
            hasAnswered = true;
        });
        yield return Wait.Until(() => hasAnswered);
        yield return Wait.Seconds(1);

        if (ShopRechargeTable.Instance.NumRows == 0)
            yield break;
        var offer = ShopRechargeTable.Instance.row(0);
        hasAnswered = false;
        platform.Pay(offer.ItemID, offer.Price(), offer.ItemID.ToString(CultureInfo.InvariantCulture), error =>
        {
            Log.Info($"pay complete {error}");
            hasAnswered = true;
        });
        yield return Wait.Until(() => hasAnswered);
    }
}
