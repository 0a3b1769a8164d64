namespace Hufu.Game.Tutorial;

/// <summary>Begins a page whose work is done by the steps behind it.</summary>
public sealed class StartActionStart : TutorialActionBase
{
    public override void Show() => Done = true;
}
