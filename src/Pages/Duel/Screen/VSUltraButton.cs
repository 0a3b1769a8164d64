using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>The button for the ultimate attack. It is dark and can't be clicked unless the gauge will be full after the planned actions.</summary>
public sealed class VSUltraButton : Component
{
    private static readonly Color dark = new(0.2f, 0.2f, 0.2f);

    public Widget[] Widgets;
    public Node ColliderObject;
    public Node Shine;

    public void SetEnabled(bool isEnabled)
    {
        ColliderObject.Active = Shine.Active = isEnabled;
        foreach (var widget in Widgets)
            widget.Color = isEnabled ? Color.White : dark;
    }
}
