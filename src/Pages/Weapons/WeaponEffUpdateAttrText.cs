using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Weapons;

/// <summary>
/// Shows one of a weapon's random properties. The player can recast the weapon, which means drawing new random properties for it. The new property is
/// shown beside the old one until the player accepts or refuses it. A tap locks or unlocks the old property. Recasting doesn't change locked
/// properties.
/// </summary>
public sealed class WeaponEffUpdateAttrText : Component
{
    public Label Name;
    public Label Value;
    public Node SelectedItemBg;

    /// <summary>Shown if the next recasting will replace the property.</summary>
    public Node Selected;

    /// <summary>Shown if the property is locked.</summary>
    public Node StrongLockNode;

    public Node StrongLockBg;
    public Sprite StrongLock;

    /// <summary>Shows the new property after recasting.</summary>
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
