using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using WorldWarInfo = Shareproto.WorldWarInfo;

namespace Hufu.Game.World;

/// <summary>A war that was declared and hasn't ended. Usually two countries fight over a city.</summary>
public sealed class LocalWorldWarData
{
    /// <summary>Id of the war in the tutorial. The servers don't know this war.</summary>
    public const ulong SimulatedWar = uint.MaxValue;

    private Countdown start;
    private Countdown end;

    public LocalWorldWarData()
    {
    }

    public LocalWorldWarData(WorldWarInfo info)
    {
        BaseWorldWarData = WorldWarWorldWarTable.Instance.findById((int)info.Type);
        WorldWarSceneType = (WorldWarSceneType)(BaseWorldWarData?.WarType ?? (int)WorldWarSceneType.WORLD_WAR);
        WorldWarCopyId = (int)info.Type;
        UID = info.Id;
        Force1 = (int)info.Force1;
        Force2 = (int)info.Force2;
        City1 = (int)info.City1;
        City2 = (int)info.City2;
        Path = (int)info.Path;
        Percent = info.Percent;
        BattleIp = info.BattleIp;
        BattlePort = (int)info.BattlePort;
        City1Provisions = (int)info.City1Provisions;
        City1Reserver = (int)info.City1Reserver;
        City2Provisions = (int)info.City2Provisions;
        City2Reserver = (int)info.City2Reserver;
        GuildId = info.Guildid;
        GuildName = info.Guildname.ToStringUtf8();
        DeclareTime = info.Time;
        TakeTimes(info);
    }

    /// <summary>The table row of the war's type. Null if the table doesn't contain the type.</summary>
    public WorldWarWorldWarData? BaseWorldWarData { get; set; }

    public ulong UID { get; set; }

    /// <summary>Whether this is the war in the tutorial.</summary>
    public bool IsDrill => UID == SimulatedWar;

    /// <summary>Id of the country that declared the war.</summary>
    public int Force1 { get; set; }

    public int Force2 { get; set; }

    public bool HasPlayerForce => Force1 == Player.ForceId || Force2 == Player.ForceId;

    /// <summary>Id of the city from which the attackers come.</summary>
    public int City1 { get; set; }

    /// <summary>Id of the city that is attacked.</summary>
    public int City2 { get; set; }

    public int WorldWarCopyId { get; set; }

    /// <summary>Id of the road on which the map shows the war.</summary>
    public int Path { get; set; }

    public float Percent { get; set; }

    public string BattleIp { get; set; } = "";

    public int BattlePort { get; set; }

    public int City1Provisions { get; set; }

    public int City1Reserver { get; set; }

    public int City2Provisions { get; set; }

    public int City2Reserver { get; set; }

    public int Force1BaseHealth { get; set; }

    public int Force2BaseHealth { get; set; }

    public int Force1LTowerHealth { get; set; }

    public int Force1RTowerHealth { get; set; }

    public int Force2LTowerHealth { get; set; }

    public int Force2RTowerHealth { get; set; }

    /// <summary>Id of the guild that declared the war.</summary>
    public ulong GuildId { get; set; }

    public string GuildName { get; set; } = "";

    public WorldWarSceneType WorldWarSceneType { get; set; } = WorldWarSceneType.WORLD_WAR;

    /// <summary>Unix time at which the war was declared.</summary>
    public long DeclareTime { get; set; }

    /// <summary>Seconds until the war starts; 0 if it has started.</summary>
    public int StartLeftTime
    {
        get => start.Left;
        set => start = Countdown.Of(value);
    }

    public int EndLeftTime
    {
        get => end.Left;
        set => end = Countdown.Of(value);
    }

    /// <summary>True if two countries fight over a city. False for a mini war, which is part of a story.</summary>
    public bool IsBetweenCities => WorldWarSceneType == WorldWarSceneType.WORLD_WAR;

    /// <summary>Whether the server hasn't sent the provisions and reserves of the two cities yet.</summary>
    internal bool HasNoFigures => City1Provisions == 0 && City1Reserver == 0 && City2Provisions == 0 && City2Reserver == 0;

    internal void TakeTimes(WorldWarInfo info)
    {
        StartLeftTime = (int)info.StartLeftTime;
        EndLeftTime = (int)info.EndLeftTime;
    }

    internal void TakeFigures(WorldWarInfoAck ack)
    {
        EndLeftTime = (int)ack.Endlefttime;
        Force1BaseHealth = (int)ack.Force1BaseHealth;
        Force2BaseHealth = (int)ack.Force2BaseHealth;
        (Force1LTowerHealth, Force1RTowerHealth) = Towers(ack.Force1TowerHealth);
        (Force2LTowerHealth, Force2RTowerHealth) = Towers(ack.Force2TowerHealth);
        City1Provisions = (int)ack.Force1Provisions;
        City1Reserver = (int)ack.Force1Soldiers;
        City2Provisions = (int)ack.Force2Provisions;
        City2Reserver = (int)ack.Force2Soldiers;
    }

    private static (int Left, int Right) Towers(IList<uint> health) => ((int)health.ElementAtOrDefault(0), (int)health.ElementAtOrDefault(1));
}
