using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>
/// The name below a place in the camp, with marks that show what the player can do there. A click on the name acts like a click on the place.
/// </summary>
public sealed class CampNamePlate : Component
{
    private const float Margin = 22;

    public Sprite Frame;
    public Label Label;

    /// <summary>Shown if the player can fill a resource store immediately for free.</summary>
    public Node RedPoint;

    /// <summary>Shown if a building can be upgraded.</summary>
    public Node Hint;

    public void Mark(bool isFree, bool canRise)
    {
        RedPoint.Active = isFree;
        Hint.Active = canRise;
    }

    public void Write(string text)
    {
        Label.Text = text;
        Frame.Width = Label.PrintedWidth + 2 * Margin;
        RedPoint.LocalPosition = RedPoint.LocalPosition with { X = Frame.Width / 2 - 4 };
        Hint.LocalPosition = Hint.LocalPosition with { X = -Frame.Width / 2 - 8 };
    }

    protected override void OnWake()
    {
        Write(Label.Text);
        var area = Node.Get<HitArea>()!;
        var overhang = area.Area.Y - (Frame.Node.Parent!.LocalPosition.Y - Frame.Height / 2);
        area.Size = area.Size with { Y = area.Size.Y + overhang };
        area.Center = area.Center with { Y = area.Center.Y - overhang / 2 };
    }
}
