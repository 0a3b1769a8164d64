using Hufu.Engine;
using Hufu.Game.Core;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>Shows how a change of equipment would affect one value, for example attack from +86 to +120.</summary>
public sealed class WeaponSum : Component
{
    public Label Name;
    public Label Value;

    /// <summary>The current value. It is only shown if the new value differs.</summary>
    public Node Before;

    public Label BeforeValue;

    /// <summary>Shows the values of an effect.</summary>
    /// <param name="effect">Id of the effect's table row.</param>
    /// <param name="before">Null if the current equipment doesn't have this effect.</param>
    /// <param name="after">Null if the new equipment wouldn't have this effect.</param>
    public void Show(uint effect, CommonEffect? before, CommonEffect? after)
    {
        before ??= new CommonEffect { Eid = effect };
        after ??= new CommonEffect { Eid = effect };
        var gain = (WeaponTexts.Points(after) - WeaponTexts.Points(before), MathF.Round(after.Valuemult - before.Valuemult, 4));
        Name.Text = WeaponTexts.Effect((int)effect);
        Value.Text = gain == (0, 0) ? WeaponTexts.Amount(after) : $"{Verdict.Mark(gain.CompareTo((0, 0)) > 0)}{WeaponTexts.Amount(after)}[-]";
        Before.Active = gain != (0, 0);
        BeforeValue.Text = WeaponTexts.Amount(before);
    }
}
