using Hufu.Engine;

namespace Hufu.Game.Scripts;

/// <summary>Gets the widgets of a node for scripts, because scripts can't name a type.</summary>
public static class LuaWidgetExtensions
{
    public static Button? GetButton(Node node) => node.Get<Button>();

    public static Label? GetLabel(Node node) => node.Get<Label>();

    public static Toggle? GetToggle(Node node) => node.Get<Toggle>();

    public static Label AddLabel(Node node) => node.Add<Label>();
}
