namespace Hufu.Tables;

/// <summary>The columns that the tables of all camp buildings have in common: a level of a building, and the price of the next level.</summary>
public interface ICampLevelData
{
    int Level { get; }

    /// <summary>Construction time in seconds.</summary>
    int LevelUpTime { get; }

    /// <summary>Price in coins.</summary>
    int LevelUpCost { get; }

    int LevelUpProvisions { get; }

    int LevelUpWood { get; }

    int LevelUpStone { get; }

    int LevelUpIron { get; }

    /// <summary>Experience that the player gets for upgrading the building to the next level.</summary>
    int PlayerExp { get; }
}
