using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Debug;

/// <summary>
/// Sends the word after "server" to the game server as a command. For example, "server level:40" sends "level:40". Any further words are ignored.
/// </summary>
[DebugCommand("server")]
public sealed class SkipNewbieDebugCommand(string[] paramArray) : DebugCommand(paramArray)
{
    public override void Do()
    {
        if (Lacks(1))
            return;
        Log.Info($"服务器GM：{paramArray[0]}");
        NetHelper.reqExecServerCommand(paramArray[0], static call =>
        {
            if (Util.CheckError(call.Response!) == ErrorCode.NoError)
                Log.Info($"服务器GM执行结果：{call.Response!.GetData<SCGmCommandAck>()?.Result}");
        });
    }
}
