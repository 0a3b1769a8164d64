using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Shows or hides the outlines of a model: its parts whose names end in "_m".</summary>
public sealed class OutlineToggle : Component
{
    private readonly List<MeshRenderer> parts = [];

    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = true;

    protected override void OnStart()
    {
        Node.CollectInChildren(parts, includeInactive: true);
        parts.RemoveAll(static part => part.Node.Children.Count > 0 || !part.Node.Name.EndsWith("_m", StringComparison.Ordinal));
        Show();
    }

    private void Show()
    {
        foreach (var part in parts)
            part.Node.Active = IsEnable;
    }
}
