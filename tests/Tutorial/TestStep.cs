using Hufu.Game.Tutorial;

namespace Hufu.Tutorial.Tests;

/// <summary>A step of the tutorial that only ends when the test calls <see cref="End"/>.</summary>
public sealed class TestStep : TutorialActionBase
{
    /// <summary>The step that was started last.</summary>
    public static TestStep Running { get; private set; } = null!;

    public override void Show() => Running = this;

    public void End() => Done = true;

    public void BreakOff() => IsBroken = true;
}
