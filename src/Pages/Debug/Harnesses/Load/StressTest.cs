using System.Globalization;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Runs a load test against the login server with many automated accounts, and updates their statistics once per second.</summary>
[Harness("load", "a load test with robot accounts")]
public sealed class StressTest : WindowHarness
{
    private readonly StressTestPhase[] mTestPhases =
    [
        new("Test Register Phase", 0.01, static robot => robot.register()),
        new("Test Login Phase", 0.01, static robot => robot.login()),
        new("Test Enter World Phase", 0.1, static robot => robot.enterWorld()),
    ];

    private float mTimer = 1;
    private int mNumUsers;
    private string mUserNamePrefix = "";
    private string mResult = "";
    private StressTestPhase? mCurrentTestPhase;

    protected override void OnUpdate()
    {
        if (mCurrentTestPhase is not { IsStart: true })
            return;
        mTimer -= Time.Delta;
        if (mTimer > 0)
            return;
        mTimer++;
        mResult = mCurrentTestPhase.info();
    }

    protected override void Write(DebugWindow window)
    {
        window.Row(2);
        window.Text("Num");
        mNumUsers = int.TryParse(window.Field(mNumUsers.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture, out var number) ? number : 0;
        window.Row(2);
        window.Text("Username Prefix");
        mUserNamePrefix = window.Field(mUserNamePrefix);
        foreach (var phase in mTestPhases)
        {
            if (!window.Button(phase.Name))
                continue;
            mCurrentTestPhase = phase;
            phase.start(this, mUserNamePrefix, mNumUsers);
        }

        if (window.Button("Stop"))
            mCurrentTestPhase?.stop();
        window.Text(mResult);
    }
}
