using Hufu.Game.Tutorial;

namespace Hufu.Tutorial.Tests;

/// <summary>A step that ends when the test ends it.</summary>
public sealed class TestStep : TutorialActionBase
{
    /// <summary>The step that was started last.</summary>
    public static TestStep Running { get; private set; } = null!;

    public override void Show() => Running = this;

    public void End() => Done = true;

    public void BreakOff() => IsBroken = true;
}
