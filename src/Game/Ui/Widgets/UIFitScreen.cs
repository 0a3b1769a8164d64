using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Scales its children down if they are wider than the screen. This happens at the end of the frame, when all widgets have their final size.
/// </summary>
public sealed class UIFitScreen : Component
{
    public void fit()
    {
        StopTasks();
        StartTask(FitAtEndOfFrame());
    }

    private IEnumerator<Wait> FitAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        var width = Bounds.Below(Node, Node).Width;
        var scale = width > 0 ? Math.Min(1, Screen.Width / width) : 1;
        Node.LocalScale = new Vector3(scale, scale, Node.LocalScale.Z);
    }
}
