using Hufu.Tables;

namespace Hufu.LocalServer.Sieges;

/// <summary>A troop on the field of a siege. Its times are seconds of the field's own clock.</summary>
internal sealed class Agent
{
    public const int FullMorale = 100;

    public uint Id { get; set; }

    /// <summary>Index of the troop's commander in <see cref="Field.Fighters"/>.</summary>
    public int Lord { get; init; }

    /// <summary>Index of the player's team that fights as this troop. Only used if a player leads the troop.</summary>
    public int Team { get; init; }

    public Side Side { get; init; }

    public Duty Duty { get; set; }

    /// <summary>Whether the player has handed the troop over to an adviser.</summary>
    public bool IsEntrusted { get; set; }

    public SoldierType Kind { get; init; }

    /// <summary>Id of the troop's leader in the table of heroes.</summary>
    public uint Hero { get; init; }

    public int Block { get; set; }

    /// <summary>The blocks on the troop's way, the next one first.</summary>
    public List<int> Path { get; } = [];

    /// <summary>The block that the troop was ordered to attack; 0 if none.</summary>
    public int Target { get; set; }

    public int Soldiers { get; set; }

    public int FullStrength { get; set; }

    /// <summary>
    /// Number of soldiers that the troop's player has provided. When the troop leaves the siege, at most this many soldiers return to the player.
    /// </summary>
    public int Brought { get; set; }

    public int Provisions { get; set; }

    public int Morale { get; set; } = FullMorale;

    /// <summary>
    /// Amount of provisions that the troop carries for other troops. The troop counts as a cart while this amount is above 0. The troop's own
    /// provisions are in <see cref="Provisions"/>.
    /// </summary>
    public int Load { get; set; }

    public int Streak { get; set; }

    public int Defeats { get; set; }

    public int NextStep { get; set; }

    public int NextBlow { get; set; }

    public int NextHire { get; set; }

    public int LoadedAt { get; set; }

    /// <summary>Time at which a beaten troop returns; 0 while it is on the field.</summary>
    public int Rebirth { get; set; }

    public bool IsAlive => Rebirth == 0;

    public bool IsCart => Load > 0;

    public Side Enemy => Side == Side.Attacker ? Side.Defender : Side.Attacker;
}
