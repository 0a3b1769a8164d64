using Hufu.Engine;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>One thing that a piece does, as it is and as it would be.</summary>
public sealed class WeaponEffMergeText : Component
{
    public Label Name;
    public Label Value;

    /// <summary>What it would be, if that is more.</summary>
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
