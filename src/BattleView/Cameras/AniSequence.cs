using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A flight of the camera. It consists of the shots on its child nodes, in their order.</summary>
public sealed class AniSequence : Component
{
    public int Count => Node.Children.Count;

    public CameraClip this[int index] => Node.Children[index].Get<CameraClip>()!;
}
