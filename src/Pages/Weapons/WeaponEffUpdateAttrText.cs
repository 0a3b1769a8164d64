using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Weapons;

/// <summary>A property that a piece got by luck, and the one that may take its place. A tap keeps it from being recast.</summary>
public sealed class WeaponEffUpdateAttrText : Component
{
    public Label Name;
    public Label Value;
    public Node SelectedItemBg;

    /// <summary>It will be recast.</summary>
    public Node Selected;

    /// <summary>It stays, whatever the others become.</summary>
    public Node StrongLockNode;

    public Node StrongLockBg;
    public Sprite StrongLock;

    /// <summary>What has been drawn in its place.</summary>
    public Node StrongNode;

    public Label StrongName;
    public Label StrongValue;

    public void Show(WeaponEffs property, WeaponEffs? drawn, bool isLocked)
    {
        Write(property, Name, Value);
        Selected.Active = !isLocked;
        StrongLockNode.Active = isLocked;
        StrongNode.Active = drawn != null;
        if (drawn != null)
            Write(drawn, StrongName, StrongValue);
    }

    private static void Write(WeaponEffs property, Label name, Label value)
    {
        var color = Const.GetWeaponColorByQuality(property.Color);
        name.Text = $"{color}{WeaponTexts.Effect((int)property.Eff.Eid)}[-]";
        value.Text = $"{color}{WeaponTexts.Amount(property.Eff)}[-]";
    }
}
