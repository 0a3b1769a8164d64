using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Shows a player's name and the seal of their country above their figure or team on the map.</summary>
public sealed class TravellerLabel : WorldLabel
{
    private const float SecondsPerIcon = 5;

    public Label Name;
    public Sprite Icon;

    private string seal = "";
    private string? sign;
    private float shown;

    internal override bool Wanders => true;

    /// <param name="errand">Icon that alternates with the country's seal. Null to show only the seal.</param>
    public void Show(string name, int force, string? errand)
    {
        Name.Text = Util.GetNickName(name);
        Icon.SpriteName = seal = ForceLook.Seal(force);
        sign = errand;
        shown = 0;
        Room = new Vector2(Name.PrintedWidth + Icon.Width, Room.Y);
        var left = -Room.X / 2;
        Icon.Node.LocalPosition = new Vector3(left + Icon.Width / 2 - 3, 0, 0);
        Name.Node.LocalPosition = new Vector3(Icon.Width / 2 + 3, 0, 0);
    }

    protected override void OnUpdate()
    {
        if (sign == null || IsHidden || (shown += Time.Delta) < SecondsPerIcon)
            return;
        shown = 0;
        Icon.SpriteName = Icon.SpriteName == seal ? sign : seal;
    }
}
