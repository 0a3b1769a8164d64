namespace Hufu.Engine;

public static class NodeExtensions
{
    /// <summary>The node itself, or null when it is null or destroyed.</summary>
    public static Node? Alive(this Node? node) => node is { IsDestroyed: false } ? node : null;

    /// <summary>The component itself, or null when it is null or destroyed.</summary>
    public static T? Alive<T>(this T? component)
        where T : Component => component is { IsDestroyed: false } ? component : null;

    /// <summary>Hides an open panel; false when it isn't open.</summary>
    public static bool Close(this Node panel)
    {
        var wasOpen = panel.Active;
        panel.Active = false;
        return wasOpen;
    }
}
