using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Sieges;

/// <summary>The siege in which the player is taking part, as the battle server last reported it.</summary>
public sealed class LocalWorldWarSceneData
{
    private Countdown left;

    /// <summary>Id of the war; 0 if the player isn't in a siege.</summary>
    public ulong WorldWarId { get; set; }

    /// <summary>
    /// Id of the last siege that the player entered. <see cref="BlockStates"/> and <see cref="BuildingStates"/> still describe this siege after the
    /// player has left.
    /// </summary>
    public ulong LastWarId { get; private set; }

    public int WorldWarSceneId { get; set; }

    public WorldWarSceneType WorldWarSceneType { get; set; } = WorldWarSceneType.WORLD_WAR;

    /// <summary>The side for which the player fights.</summary>
    public WorldWarSceneForceType WorldWarSceneForceType { get; set; }

    public bool IsAttackForce => WorldWarSceneForceType == WorldWarSceneForceType.FORCE_1;

    public bool IsEnd => End != null;

    /// <summary>The server's message about the end of the siege. Null until the siege has ended.</summary>
    public WorldWarEnd? End { get; set; }

    /// <summary>The kind of war, as an id from the table of wars. 0 if the kind isn't known.</summary>
    public int CopyId { get; set; }

    /// <summary>Seconds until the war ends.</summary>
    public int LeftTime
    {
        get => left.Left;
        set => left = Countdown.Of(value);
    }

    public int MyRank { get; private set; }

    public int MyExploit { get; private set; }

    public int MyScore { get; private set; }

    public int MyGold { get; private set; }

    public int MyProvisions { get; private set; }

    public int MySoldiers { get; private set; }

    public int MyKill { get; private set; }

    public int MyDead { get; private set; }

    public int Force1Provisions { get; private set; }

    public int Force2Provisions { get; private set; }

    public int Force1Soldiers { get; private set; }

    public int Force2Soldiers { get; private set; }

    public int Force1AgentsNumber { get; private set; }

    public int Force2AgentsNumber { get; private set; }

    /// <summary>Despite its name, this is the Unix time from which the player can attack for free.</summary>
    public int AttackPower { get; private set; }

    public int StarFlag { get; private set; }

    public List<int> EnvironmentChangeId { get; } = [];

    /// <summary>Ids of the heroes that the game must still present to the player during the siege. An id is removed when its hero is shown.</summary>
    public List<int> NpcAppearInfos { get; } = [];

    public List<WorldWarSceneNpcDialogInfo> NpcDialogs { get; } = [];

    public List<WorldWarSceneEffectInfo> EffectInfos { get; } = [];

    public Dictionary<int, WorldWarSceneBlockState> BlockStates { get; } = [];

    public Dictionary<int, WorldWarSceneBuildingState> BuildingStates { get; } = [];

    public Dictionary<int, WorldWarSceneMyForce> MyForces { get; } = [];

    public WorldWarSceneBlockState? GetBlockState(int id) => BlockStates.GetValueOrDefault(id);

    public WorldWarSceneBuildingState? GetBuildingState(int id) => BuildingStates.GetValueOrDefault(id);

    public WorldWarSceneMyForce? GetMyForceByUid(int uid) => MyForces.GetValueOrDefault(uid);

    /// <summary>Removes the data of the last siege, because the player enters another one.</summary>
    internal void Clear()
    {
        LastWarId = WorldWarId;
        MyForces.Clear();
        BlockStates.Clear();
        BuildingStates.Clear();
        EnvironmentChangeId.Clear();
        NpcAppearInfos.Clear();
        NpcDialogs.Clear();
        EffectInfos.Clear();
    }

    /// <summary>
    /// Updates the player's results, and the number of provisions, soldiers and teams of both sides. Numbers that are missing in the message stay
    /// unchanged.
    /// </summary>
    internal void TakeFigures(WorldWarStatusAck status)
    {
        MyRank = (int)status.MyRank;
        MyExploit = (int)status.MyExploit;
        MyScore = (int)status.MyScore;
        MyGold = (int)status.MyGold;
        MyProvisions = (int)status.MyProvisions;
        MySoldiers = (int)status.MySoldiers;
        MyKill = (int)status.MyKill;
        MyDead = (int)status.MyDead;
        AttackPower = (int)status.AttackPower;
        LeftTime = (int)status.LeftTime;
        StarFlag = (int)status.Star;
        if (status.Provisions is [var provisions1, var provisions2, ..])
        {
            Force1Provisions = (int)provisions1;
            Force2Provisions = (int)provisions2;
        }

        if (status.Soldiers is [var soldiers1, var soldiers2, ..])
        {
            Force1Soldiers = (int)soldiers1;
            Force2Soldiers = (int)soldiers2;
        }

        if (status.AgentsNumber is [var agents1, var agents2, ..])
        {
            Force1AgentsNumber = (int)agents1;
            Force2AgentsNumber = (int)agents2;
        }
    }

    /// <summary>Stores the heroes, dialogs and effects that the map should show next.</summary>
    internal void TakeAppearances(WorldWarStatusAck status)
    {
        foreach (var hero in status.HeroClassId)
            NpcAppearInfos.Add((int)hero);
        foreach (var (dialog, block) in status.Dialogid.Zip(status.Blockid))
            NpcDialogs.Add(new WorldWarSceneNpcDialogInfo((int)dialog, (int)block));
        TakeEffects(status.EffectIdAdd.Zip(status.EffectBlockAdd), isCreate: true);
        TakeEffects(status.EffectIdDrop.Zip(status.EffectBlockDrop), isCreate: false);
    }

    private void TakeEffects(IEnumerable<(uint Effect, uint Block)> effects, bool isCreate)
    {
        foreach (var (effect, block) in effects)
        {
            if (MiniWorldWarEffectTable.Instance.find(row => row.ID == effect) is { } row)
                EffectInfos.Add(new WorldWarSceneEffectInfo(row, (int)block, isCreate));
        }
    }
}
