using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>One of the player's own troops in a siege. All times are remaining seconds, which the client counts down.</summary>
public sealed class WorldWarSceneMyForce(int uid, int userId)
{
    private Countdown move;
    private Countdown attack;
    private Countdown cartWait;
    private Countdown birth;
    private Countdown recover;

    public int UID { get; } = uid;

    public int UserId { get; } = userId;

    /// <summary>How many times the troop was beaten.</summary>
    public int TotalDead { get; private set; }

    public bool IsLegion { get; private set; }

    /// <summary>Whether the troop was beaten and has just come back.</summary>
    public bool IsRebirth { get; private set; }

    public long LegionIdOrTeamPos { get; private set; }

    /// <summary>What the troop is doing, as last reported by the server: marching or defending.</summary>
    public WorldWarSceneForceState ForceState { get; set; }

    public int Health { get; private set; }

    public int HealthMax { get; private set; }

    public int Provisions { get; private set; }

    public int Morale { get; private set; }

    public int CurrentBlock { get; private set; }

    public int DefenceTarget { get; private set; }

    public SoldierType AgentSoldierType { get; private set; }

    public int AttackPower { get; private set; }

    public int Attack { get; private set; }

    public bool IsCart { get; private set; }

    public int CartProvisions { get; private set; }

    /// <summary>The rest of the troop's route: the ids of the map's hexagons that the troop has yet to reach, the next one first.</summary>
    public List<int> Path { get; } = [];

    public int MoveCdTime => move.Left;

    public int AttackCdTime => attack.Left;

    public int CartWaitTime => cartWait.Left;

    public float CartWaitTimeDigital => (float)Math.Max(0, cartWait.Seconds - Timer.Since(cartWait.Start).TotalSeconds);

    /// <summary>Seconds until a beaten troop comes back; 0 if it isn't beaten.</summary>
    public int BirthTime => birth.Left;

    public bool IsBeaten => BirthTime > 0;

    /// <summary>Whether the troop can march. It must have soldiers and not be beaten.</summary>
    public bool CanMarch => !IsBeaten && Health > 0;

    /// <summary>Seconds until the player can pay gold again to refill the troop with soldiers.</summary>
    public int RecoverTime => recover.Left;

    internal void Take(NetMsg.WorldWarSceneAgent told)
    {
        TotalDead = (int)told.TotalDead;
        IsLegion = told.IsCluster;
        IsRebirth = told.IsRebirth;
        LegionIdOrTeamPos = (int)told.ClusterIdOrTeamPos;
        ForceState = (WorldWarSceneForceState)told.State;
        CurrentBlock = (int)told.CurrentBlockId;
        DefenceTarget = (int)told.DefenceTarget;
        Health = (int)told.CurrentHealth;
        HealthMax = (int)told.TotalHealth;
        Provisions = (int)told.Provisions;
        Morale = (int)told.Morale;
        AgentSoldierType = (SoldierType)told.SoldierType;
        AttackPower = (int)told.AttackPower;
        Attack = (int)told.Attack;
        IsCart = told.IsCart;
        CartProvisions = (int)told.CartProvisions;
        Path.Refill(told.Path);
        move = Countdown.Of((int)told.MoveCD);
        attack = Countdown.Of((int)told.AttackCD);
        cartWait = Countdown.Of((int)told.CartWaitingTime);
        birth = Countdown.Of((int)told.BirthTime);
        recover = Countdown.Of((int)told.RecoverTime);
    }
}
