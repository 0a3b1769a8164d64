namespace Hufu.Tables;

/// <summary>What the tables of all camp houses have in common: one level of a house, and the price of the next.</summary>
public interface ICampLevelData
{
    int Level { get; }

    /// <summary>Seconds that the builders need.</summary>
    int LevelUpTime { get; }

    /// <summary>Coins.</summary>
    int LevelUpCost { get; }

    int LevelUpProvisions { get; }

    int LevelUpWood { get; }

    int LevelUpStone { get; }

    int LevelUpIron { get; }

    /// <summary>What the ruler learns from it.</summary>
    int PlayerExp { get; }
}
