/*
 * Writes the name and the formatted amount of an effect into two labels; a bare id and value are
 * wrapped in a CommonEffect first, so both overloads format alike.
 */
using Hufu.Engine;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>One effect that a weapon has on its wearer.</summary>
public sealed class WeaponEffText : Component
{
    public Label Name;
    public Label Value;

    public void Show(int effect, float value) => Show(new CommonEffect { Eid = (uint)effect, Valueadd = value });

    public void Show(CommonEffect effect)
    {
        Name.Text = WeaponTexts.Effect((int)effect.Eid);
        Value.Text = WeaponTexts.Amount(effect);
    }
}
