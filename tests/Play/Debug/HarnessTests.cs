using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.LocalServer;
using Hufu.Pages.Debug;

namespace Hufu.Play.Tests.Debug;

/// <summary>Checks that each harness starts and runs without errors. A harness lets developers try out one part of the game.</summary>
public sealed class HarnessTests : IDisposable
{
    private readonly PlayedGame game = new();

    public static TheoryData<string> Names() => [.. Harnesses.All.Select(static harness => harness.Name)];

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_harness_starts_without_an_error(string name)
    {
        game.Start(SampleNames.Ruler);
        var opening = GameApp.StartCoroutine(Harnesses.Open(name));
        game.Until(() => opening.IsDone);
        PlayedGame.Step(60);
        PlayedGame.Keep($"harness-{name}");
        Assert.NotNull(Scenes.FindComponent<HarnessLog>());
    }
}
