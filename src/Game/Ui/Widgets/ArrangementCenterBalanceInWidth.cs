using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Arranges its children in a centered row. The distance between them is <see cref="Space"/>, or less if the row would be wider than <see
/// cref="Width"/>.
/// </summary>
public sealed class ArrangementCenterBalanceInWidth : Component
{
    public float Width { get; set; }

    public float Space { get; set; }

    public void Reposition()
    {
        var children = Node.Children;
        var gaps = children.Count - 1;
        var step = gaps > 0 ? Math.Min(Space, Width / gaps) : 0;
        for (var i = 0; i < children.Count; i++)
            children[i].LocalPosition = children[i].LocalPosition with { X = step * (i - gaps / 2f) };
    }
}
