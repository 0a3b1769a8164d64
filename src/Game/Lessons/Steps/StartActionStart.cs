namespace Hufu.Game.Tutorial;

/// <summary>A first step that does nothing. Used where only the later steps of the guide have something to do.</summary>
public sealed class StartActionStart : TutorialActionBase
{
    public override void Show() => Done = true;
}
