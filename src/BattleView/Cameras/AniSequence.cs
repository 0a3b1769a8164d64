using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A flight of the camera that consists of several shots. Each child node has a <see cref="CameraClip"/> for one shot.</summary>
public sealed class AniSequence : Component
{
    public int Count => Node.Children.Count;

    public CameraClip this[int index] => Node.Children[index].Get<CameraClip>()!;
}
