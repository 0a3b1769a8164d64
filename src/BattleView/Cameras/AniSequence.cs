using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>A flight: the shots below it, one after the other.</summary>
public sealed class AniSequence : Component
{
    public int Count => Node.Children.Count;

    public CameraClip this[int index] => Node.Children[index].Get<CameraClip>()!;
}
