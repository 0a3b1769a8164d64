using Hufu.Engine;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Maps;

/// <summary>The sign of a city on the map's country layer: a banner, or a large seal for a capital.</summary>
public sealed class ForceSign : Component
{
    public Sprite Flag;
    public Sprite Icon;

    public void Show(int id, int force, Color tint)
    {
        Flag.Color = tint;
        Icon.Node.Active = ForceLook.IsCapital(force, id);
        if (Icon.Node.Active)
        {
            Icon.SpriteName = ForceForceTable.Instance.findById(force)!.IconBig;
            Icon.Gray = tint != ForceLook.Tint(force);
        }
    }
}
