namespace Hufu.Game.Tutorial;

/// <summary>An empty first step, for pages whose work is done by later steps.</summary>
public sealed class StartActionStart : TutorialActionBase
{
    public override void Show() => Done = true;
}
