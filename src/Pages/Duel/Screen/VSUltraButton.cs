using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>
/// The button for the ultimate attack, which needs a full gauge. If the gauge won't be full after the planned actions, the button is dark and can't
/// be clicked.
/// </summary>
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
