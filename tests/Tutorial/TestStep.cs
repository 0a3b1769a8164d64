using Hufu.Game.Tutorial;

namespace Hufu.Tutorial.Tests;

/// <summary>A step that ends when the test says so.</summary>
public sealed class TestStep : TutorialActionBase
{
    /// <summary>The one that was begun last.</summary>
    public static TestStep Running { get; private set; } = null!;

    public override void Show() => Running = this;

    public void End() => Done = true;

    public void BreakOff() => IsBroken = true;
}
