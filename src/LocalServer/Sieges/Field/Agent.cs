using Hufu.Tables;

namespace Hufu.LocalServer.Sieges;

/// <summary>One force on the field of a siege. Its moments are seconds of the field's own clock.</summary>
internal sealed class Agent
{
    public const int FullMorale = 100;

    public uint Id { get; set; }

    /// <summary>Its lord's place among the field's <see cref="Fighter"/>s.</summary>
    public int Lord { get; init; }

    /// <summary>Which of his teams it is.</summary>
    public int Team { get; init; }

    public Side Side { get; init; }

    public Duty Duty { get; set; }

    /// <summary>Its lord has left it to an adviser.</summary>
    public bool IsEntrusted { get; set; }

    public SoldierType Kind { get; init; }

    /// <summary>The card of its leader.</summary>
    public uint Hero { get; init; }

    public int Block { get; set; }

    /// <summary>The blocks ahead, the next one first.</summary>
    public List<int> Path { get; } = [];

    /// <summary>The block that it was told to fight; 0 for none.</summary>
    public int Target { get; set; }

    public int Soldiers { get; set; }

    public int FullStrength { get; set; }

    /// <summary>The soldiers that its lord has put into it: no more than these go home with him.</summary>
    public int Brought { get; set; }

    public int Provisions { get; set; }

    public int Morale { get; set; } = FullMorale;

    /// <summary>What it carries for others; a force with a load is a cart.</summary>
    public int Load { get; set; }

    public int Streak { get; set; }

    public int Defeats { get; set; }

    public int NextStep { get; set; }

    public int NextBlow { get; set; }

    public int NextHire { get; set; }

    public int LoadedAt { get; set; }

    /// <summary>When a beaten force comes back; 0 for one that stands on the field.</summary>
    public int Rebirth { get; set; }

    public bool IsAlive => Rebirth == 0;

    public bool IsCart => Load > 0;

    public Side Enemy => Side == Side.Attacker ? Side.Defender : Side.Attacker;
}
