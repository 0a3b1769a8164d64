using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>The damage bonuses between all kinds of soldiers: a row for each attacker, a column for each target.</summary>
public sealed class CounterChart : Component
{
    public Sprite[] Attackers;
    public Label[] Names;
    public Sprite[] Targets;
    public Label[] Cells;

    protected override void OnStart()
    {
        foreach (var (row, attacker) in Counters.Kinds.Index())
        {
            Attackers[row].SpriteName = Targets[row].SpriteName = Const.GetSoldierTypeName(attacker);
            Names[row].Text = Counters.NameOf(attacker);
            foreach (var (column, target) in Counters.Kinds.Index())
                Cells[row * Targets.Length + column].Text = Counters.Text(Counters.Bonus(attacker, target));
        }
    }
}
