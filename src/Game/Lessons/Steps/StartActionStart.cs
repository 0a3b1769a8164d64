namespace Hufu.Game.Tutorial;

/// <summary>A step of a lesson that does nothing and ends immediately.</summary>
public sealed class StartActionStart : TutorialActionBase
{
    public override void Show() => Done = true;
}
