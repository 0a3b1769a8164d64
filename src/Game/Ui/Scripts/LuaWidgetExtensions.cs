using Hufu.Engine;

namespace Hufu.Game.Scripts;

/// <summary>
/// Methods with which Lua scripts get the widgets of a node. Scripts need them because they can't call the generic methods of <see cref="Node"/>.
/// </summary>
public static class LuaWidgetExtensions
{
    public static Button? GetButton(Node node) => node.Get<Button>();

    public static Label? GetLabel(Node node) => node.Get<Label>();

    public static Toggle? GetToggle(Node node) => node.Get<Toggle>();

    public static Label AddLabel(Node node) => node.Add<Label>();
}
