using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Debug;

/// <summary>Sends a command to the game server, such as "server SkipGuide" or "server level:40". Only the first parameter is sent.</summary>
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
