using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Shows a rotating circle while the player has to wait.</summary>
public sealed class LoadingCircle : GoSingleton<LoadingCircle>
{
    public Node Circle;

    public void Show() => Node.Active = true;

    public void Hide() => Node.Active = false;

    protected override void _init() => Hide();

    protected override void OnUpdate() => Turning.Turn(Circle);
}
