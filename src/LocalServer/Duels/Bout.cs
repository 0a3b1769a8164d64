using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Duels;

/// <summary>The rules of a duel: the effect of each pair of actions, the actions of a hero that no player controls, and who wins.</summary>
internal sealed class Bout(VSBattleBeginAck duel, TableSet tables, Random chance)
{
    public const int MostTurns = 5;
    public const uint FullGauge = 3;
    public const uint FirstWins = 1;
    public const uint SecondWins = 2;
    public const uint Drawn = 3;

    /// <summary>
    /// Converts the damage in the table of duel rules into lost health. With this value, about five normal attacks defeat an equally strong hero.
    /// </summary>
    private const double HealthPerRulePoint = 3;
    private const double WeightOfStrength = 1.5;
    private const double Luck = 0.2;

    /// <summary>
    /// If nobody is knocked out, the hero who has kept the larger share of their full health wins. If the two shares differ by less than this value,
    /// the duel ends in a tie.
    /// </summary>
    private const double ClearLead = 0.04;
    private const double UltraShare = 0.75;
    private const double AttackShare = 0.6;

    /// <summary>Returns the new value of a side's ultra attack gauge after an action.</summary>
    public static uint GaugeAfter(uint gauge, VSInputType action) =>
        action switch { VSInputType.ULTRA => 0, VSInputType.DEFENCE => Math.Min(FullGauge, gauge + 1), _ => gauge };

    public VSBattleUnitState StateOf(int side) =>
        duel.Turns.Count > 0 ? duel.Turns[^1].State[side] : new VSBattleUnitState { Hp = duel.Players[side].Hp, Nuqi = duel.Players[side].Nuqi };

    public VSInputType Choose(int side)
    {
        if (StateOf(side).Nuqi >= FullGauge)
            return chance.NextDouble() < UltraShare ? VSInputType.ULTRA : VSInputType.ATTACK;
        var attacks = chance.NextDouble() < AttackShare || duel.Turns.Count == MostTurns - 1;
        return attacks ? VSInputType.ATTACK : VSInputType.DEFENCE;
    }

    /// <summary>
    /// Sets a hero's action for one of the next turns. Refuses the order if this turn is already over, or if the hero would use an ultra attack
    /// before the gauge for it is full.
    /// </summary>
    /// <param name="plan">The hero's actions for all turns.</param>
    /// <param name="side">Index of the hero: 0 or 1.</param>
    public void Plan(VSInputType[] plan, int side, ReqVSBattleOpt order)
    {
        var action = (VSInputType)order.Type;
        var decided = duel.Turns.Count;
        Refusal.Unless(action is VSInputType.ATTACK or VSInputType.DEFENCE or VSInputType.ULTRA, ErrorCode.WrongType);
        Refusal.Unless(duel.Result == null && order.Turn > decided && order.Turn <= MostTurns, ErrorCode.WrongNumber);
        plan[order.Turn - 1] = action;

        var gauge = StateOf(side).Nuqi;
        foreach (var planned in plan[decided..])
        {
            Refusal.Unless(planned != VSInputType.ULTRA || gauge >= FullGauge, ErrorCode.NoTimes);
            gauge = GaugeAfter(gauge, planned);
        }
    }

    /// <summary>Plays a turn, and sets the duel's result if it was the last one.</summary>
    public VSBattleTurn Clash(VSInputType first, VSInputType second)
    {
        var rule = tables.Get<VSRuleTable>().find(row => row.Player1Input == first && row.Player2Input == second)!;
        long[] health = [Left(0, rule.Player1LostHealth), Left(1, rule.Player2LostHealth)];

        // Health can be below 0 here. If both heroes would be defeated, the hero with the higher value survives with 1 health.
        if (health.Max() <= 0 && health[0] != health[1])
            health[health[0] > health[1] ? 0 : 1] = 1;
        var turn = new VSBattleTurn
        {
            BattleId = duel.BattleId,
            Turn = (uint)duel.Turns.Count + 1,
            State = { After(0, first, health[0], rule.Player1DeltaQi), After(1, second, health[1], rule.Player2DeltaQi) },
        };
        duel.Turns.Add(turn);
        if (turn.Turn == MostTurns || turn.State.Any(state => state.Hp == 0))
            duel.Result = new VSBattleEnd { BattleId = duel.BattleId, Player1Victory = Judge() };
        return turn;
    }

    private long Left(int side, int rulePoints)
    {
        var odds = Math.Pow((double)duel.Players[1 - side].Strength / Math.Max(1, duel.Players[side].Strength), WeightOfStrength);
        return StateOf(side).Hp - (long)Math.Ceiling(rulePoints * HealthPerRulePoint * odds * (1 + Luck * (2 * chance.NextDouble() - 1)));
    }

    private VSBattleUnitState After(int side, VSInputType action, long health, int gaugeChange) =>
        new() { OptType = (uint)action, Hp = (uint)Math.Max(0, health), Nuqi = (uint)Math.Clamp(StateOf(side).Nuqi + gaugeChange, 0, FullGauge) };

    private uint Judge()
    {
        var first = (double)StateOf(0).Hp / duel.Players[0].Hp;
        var second = (double)StateOf(1).Hp / duel.Players[1].Hp;
        var isClear = Math.Abs(first - second) >= ClearLead || (first == 0) != (second == 0);
        if (!isClear)
            return Drawn;
        return first > second ? FirstWins : SecondWins;
    }
}
