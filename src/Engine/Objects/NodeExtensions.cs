namespace Hufu.Engine;

public static class NodeExtensions
{
    /// <summary>Returns the node, or null if it is destroyed.</summary>
    public static Node? Alive(this Node? node) => node is { IsDestroyed: false } ? node : null;

    /// <summary>Returns the component, or null if it is destroyed.</summary>
    public static T? Alive<T>(this T? component)
        where T : Component => component is { IsDestroyed: false } ? component : null;

    /// <summary>Hides a panel. Returns false if it wasn't open.</summary>
    public static bool Close(this Node panel)
    {
        var wasOpen = panel.Active;
        panel.Active = false;
        return wasOpen;
    }
}
