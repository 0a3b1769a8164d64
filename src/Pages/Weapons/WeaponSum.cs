using Hufu.Engine;
using Hufu.Game.Core;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>One thing that all pieces of a hero do together, and what it would become with another piece.</summary>
public sealed class WeaponSum : Component
{
    public Label Name;
    public Label Value;

    /// <summary>The value as it is, in front of the one that it would become.</summary>
    public Node Before;

    public Label BeforeValue;

    /// <param name="effect">Its row.</param>
    /// <param name="before">Null when his pieces don't do it yet.</param>
    /// <param name="after">Null when they would no longer do it.</param>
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
