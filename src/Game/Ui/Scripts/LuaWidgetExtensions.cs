using Hufu.Engine;

namespace Hufu.Game.Scripts;

/// <summary>Returns the widgets of a node to Lua scripts, which can't call the generic methods of <see cref="Node"/>.</summary>
public static class LuaWidgetExtensions
{
    public static Button? GetButton(Node node) => node.Get<Button>();

    public static Label? GetLabel(Node node) => node.Get<Label>();

    public static Toggle? GetToggle(Node node) => node.Get<Toggle>();

    public static Label AddLabel(Node node) => node.Add<Label>();
}
