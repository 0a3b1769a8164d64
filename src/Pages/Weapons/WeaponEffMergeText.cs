using Hufu.Engine;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>One effect of a weapon, with its current value and the value after merging.</summary>
public sealed class WeaponEffMergeText : Component
{
    public Label Name;
    public Label Value;

    /// <summary>Contains the value that the effect would have after an improvement of the weapon. Hidden if the value wouldn't rise.</summary>
    public Node StrongNode;

    public Label StrongName;
    public Label StrongValue;

    public void Show(int effect, float now, float? next)
    {
        var points = PointsOf(now);
        var more = PointsOf(next ?? now);
        Name.Text = WeaponTexts.Effect(effect);
        Value.Text = $"+{points}";
        StrongNode.Active = more > points;
        StrongValue.Text = $"+{more}";
        StrongName.Text = $"+{more - points}";

        int PointsOf(float value) => WeaponTexts.Points(new CommonEffect { Eid = (uint)effect, Valueadd = value });
    }
}
