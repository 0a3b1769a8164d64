using Hufu.Game.State;
using NetMsg;

namespace Hufu.Game.Sieges;

/// <summary>The duels that take place before a siege.</summary>
public sealed class LocalWorldWarSceneVSData
{
    private WorldWarVSBattleStatusAck held = new();
    private Countdown next;

    /// <summary>Seconds until the next duel.</summary>
    public int CdTime => next.Left;

    /// <summary>
    /// The state of all duels. Set this to each new message from the server. If the message lists no players for a duel, the old data of this duel is
    /// kept.
    /// </summary>
    public WorldWarVSBattleStatusAck Ack
    {
        get => held;
        set
        {
            held.IsEnd = value.IsEnd;
            held.CurrentVs = value.CurrentVs;
            held.VsTime = value.VsTime;
            next = Countdown.Of((int)value.VsTime);
            foreach (var (index, duel) in value.Battles.Index().Where(static entry => entry.Item.Players.Count > 0))
            {
                if (index < held.Battles.Count)
                    held.Battles[index] = duel.Clone();
                else
                    held.Battles.Add(duel.Clone());
            }
        }
    }

    internal void Clear()
    {
        held = new WorldWarVSBattleStatusAck { IsEnd = true };
        next = default;
    }
}
