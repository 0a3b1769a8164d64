namespace Hufu.Game.Tutorial;

/// <summary>A first step that does nothing. Used for pages of the guide on which only the later steps have something to do.</summary>
public sealed class StartActionStart : TutorialActionBase
{
    public override void Show() => Done = true;
}
