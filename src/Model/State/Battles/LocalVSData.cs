using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A duel between two heroes. The server sends its turns one after another.</summary>
public sealed class LocalVSData
{
    /// <summary>Maximum number of turns in a duel.</summary>
    private const int MostTurns = 5;

    public ulong BattleId { get; init; }

    public VSType VSType { get; init; } = VSType.NONE;

    /// <summary>The hero on the left.</summary>
    public Fighter Player1Data { get; } = new();

    public Fighter Player2Data { get; } = new();

    /// <summary>Whether the server has sent the result of the duel.</summary>
    public bool IsEnd { get; private set; }

    /// <summary>
    /// Stores the data of a turn. Does nothing if the turn is already stored. If earlier turns are missing, they get the same data.
    /// </summary>
    /// <param name="turn">Number of the turn, starting at 1.</param>
    /// <param name="states">The condition of both heroes after the turn.</param>
    public void TakeTurn(int turn, IList<VSBattleUnitState> states)
    {
        for (var known = Player1Data.Turns.Count; known < Math.Min(turn, MostTurns); known++)
            AddTurn(states);
    }

    public void AddTurn(IList<VSBattleUnitState> states)
    {
        if (states.Count < 2)
            return;
        Player1Data.Turns.Add(states[0]);
        Player2Data.Turns.Add(states[1]);
    }

    public void End(VSBattleEnd result)
    {
        IsEnd = true;
        (Player1Data.Victory, Player2Data.Victory) = result.Player1Victory switch
        {
            1 => (1, 2),
            2 => (2, 1),
            _ => (3, 3),
        };
    }

    /// <summary>One of the two heroes of a duel.</summary>
    public sealed class Fighter
    {
        public VSBattlePlayer Player { get; set; } = new();

        /// <summary>The hero's condition after each turn.</summary>
        public List<VSBattleUnitState> Turns { get; } = [];

        /// <summary>0: undecided, 1: won, 2: lost, 3: draw.</summary>
        public int Victory { get; set; }
    }
}
