using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>A troop on one block (a field of the siege's map). The troop can belong to any player.</summary>
public readonly struct WorldWarSceneBlockAgent(NetMsg.WorldWarSceneBlockAgent told)
{
    public int AgentId => (int)told.AgentId;

    public int UserId => (int)told.UserId;

    /// <summary>Name of the player who owns the troop. Empty if nobody does.</summary>
    public string UserName => told.UserName;

    public int UserLevel => (int)told.UserLevel;

    public string GuildName => told.GuildName;

    public int HeroId => (int)told.HeroId;

    public SoldierType SoldierType => (SoldierType)told.SoldierType;

    public bool IsCluster => told.IsCluster;

    public bool IsCart => told.IsCart;

    public int CurrentHealth => (int)told.CurrentHealth;

    public int TotalHealth => (int)told.TotalHealth;

    public int attackCD => (int)told.AttackCD;

    public int MultiKill => (int)told.MultiKill;
}
