using Hufu.Engine;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>Shows an effect of a weapon before and after an improvement of the weapon, for example "Attack +86, then +90 (+4)".</summary>
public sealed class WeaponEffMergeText : Component
{
    public Label Name;
    public Label Value;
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
