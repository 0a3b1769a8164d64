using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>
/// Shows the strengths and weaknesses of a soldier type: the two types to which it deals the most extra damage, and the two that deal the most extra
/// damage to it.
/// </summary>
public sealed class CounterCard : Component
{
    public Sprite Sign;
    public Label Name;
    public Sprite[] PreyIcons;
    public Label[] Prey;
    public Sprite[] ThreatIcons;
    public Label[] Threats;

    public SoldierType Kind { get; set; }

    protected override void OnStart()
    {
        Sign.SpriteName = Const.GetSoldierTypeName(Kind);
        Name.Text = Counters.NameOf(Kind);
        Fill(PreyIcons, Prey, other => Counters.Bonus(Kind, other));
        Fill(ThreatIcons, Threats, other => Counters.Bonus(other, Kind));
    }

    private static void Fill(Sprite[] icons, Label[] lines, Func<SoldierType, int> bonus)
    {
        foreach (var (icon, line, kind) in icons.Zip(lines, Counters.Kinds.OrderByDescending(bonus)))
        {
            icon.Node.Active = line.Node.Active = bonus(kind) > 0;
            icon.SpriteName = Const.GetSoldierTypeName(kind);
            line.Text = $"{Counters.NameOf(kind)}  +{bonus(kind)}%";
        }
    }
}
