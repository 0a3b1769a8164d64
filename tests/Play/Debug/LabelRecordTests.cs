using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.LocalServer;
using Hufu.Pages.Debug;

namespace Hufu.Play.Tests.Debug;

/// <summary>
/// Testers can record which labels they have already checked. This test makes sure that the record is kept when the program ends. It ends the game,
/// so no other test can follow in the same process.
/// </summary>
public sealed class LabelRecordTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Labels_that_a_developer_has_checked_are_remembered_after_a_restart()
    {
        game.Start(SampleNames.Ruler);
        var opening = GameApp.StartCoroutine(Harnesses.Open("labels"));
        game.Until(() => opening.IsDone);
        PlayedGame.Step(30);
        Tools.Write("", "3");
        Tools.Press("add");
        Tools.Write("3", "1");
        Tools.Press("add");
        Tools.Press("add");
        Assert.True(Tools.Say("3,31"));

        Machine.Report(SystemNotice.Quit);
        CheckLabelCollecter.Instance.Node.DestroyNow();
        CheckLabelCollecter.mRecordList.Clear();
        PlayedGame.Step(3);
        Assert.False(Tools.Say("3,31"));
        new Node("Next run").Add<TestLabels>();
        PlayedGame.Step(3);
        Assert.True(Tools.Say("3,31"));
        PlayedGame.Keep("harness-labels-used");
    }
}
