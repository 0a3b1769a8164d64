using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Tutorial;

/// <summary>A tool for developers: shows which variant of the design data is used, and lets the server complete the whole tutorial.</summary>
public sealed class TutorialSkip : Component
{
    /// <summary>Id of the last lesson that can't be skipped. Up to this lesson, the player chooses a name, a country and a first hero.</summary>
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
