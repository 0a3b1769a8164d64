using Hufu.Engine;
using Hufu.Protocol;

namespace Hufu.Pages.Debug;

/// <summary>One account of a load test. Its steps are empty placeholders that don't send any requests yet.</summary>
public sealed class StressTestRobot(int id, string username)
{
    public string Username { get; } = username;

    /// <summary>Whether the robot is waiting for the reply to its last request.</summary>
    public bool IsActionStart { get; private set; }

    public MessageId ActionType { get; private set; } = MessageId.ReqTest;

    public ErrorCode ActionError { get; private set; }

    public void startAction(MessageId type)
    {
        Log.Info($"{id} start action {type}");
        IsActionStart = true;
        ActionType = type;
        ActionError = ErrorCode.NoError;
    }

    public void endAction(ErrorCode code)
    {
        Log.Info($"{id} end action, {code}");
        IsActionStart = false;
        ActionError = code;
    }

    public void register()
    {
    }

    public void login()
    {
    }

    public void enterWorld()
    {
    }
}
