using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Tutorial;

/// <summary>For developers: names the design data in use, and has the server end the whole tutorial.</summary>
public sealed class TutorialSkip : Component
{
    /// <summary>The first rows have to be played: without them the ruler lacks a name.</summary>
    private const int LastNeeded = 4;

    public Label Variant;
    public Button SkipTutorial;

    protected override void OnWake()
    {
        Node.Active = RemoteConfig.Instance.EnableGm;
        Variant.Text = ConfigDataUtil.CurrentVariant;
        SkipTutorial.Node.Active = TutorialSystem.Instance.CurrentId > LastNeeded;
        SkipTutorial.Click.Set(static () => NetHelper.reqExecServerCommand("SkipGuide", static call => Tell(call.Response!)));
    }

    private static void Tell(NetMessage answer)
    {
        if (Util.CheckError(answer) == ErrorCode.NoError)
            MenuHelper.ShowMessageBoxPage(answer.GetData<SCGmCommandAck>()?.Result == "success" ? "success" : "fail");
    }
}
