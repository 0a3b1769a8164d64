using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>One of the player's own forces in a siege. Its times are seconds that count down by themselves.</summary>
public sealed class WorldWarSceneMyForce(int uid, int userId)
{
    private Countdown move;
    private Countdown attack;
    private Countdown cartWait;
    private Countdown birth;
    private Countdown recover;

    public int UID { get; } = uid;

    public int UserId { get; } = userId;

    /// <summary>How often it has been beaten.</summary>
    public int TotalDead { get; private set; }

    public bool IsLegion { get; private set; }

    /// <summary>It has come back with this very status.</summary>
    public bool IsRebirth { get; private set; }

    public long LegionIdOrTeamPos { get; private set; }

    /// <summary>An order to stop shows here before the server has confirmed it.</summary>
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

    /// <summary>The blocks ahead, the next one first.</summary>
    public List<int> Path { get; } = [];

    public int MoveCdTime => move.Left;

    public int AttackCdTime => attack.Left;

    public int CartWaitTime => cartWait.Left;

    public float CartWaitTimeDigital => (float)Math.Max(0, cartWait.Seconds - (Timer.Now - cartWait.Start).TotalSeconds);

    /// <summary>Until it returns; a force is out of action while this is above 0.</summary>
    public int BirthTime => birth.Left;

    public bool IsBeaten => BirthTime > 0;

    /// <summary>It is neither beaten nor without soldiers.</summary>
    public bool CanMarch => !IsBeaten && Health > 0;

    /// <summary>Until soldiers can be hired for gold again.</summary>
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
