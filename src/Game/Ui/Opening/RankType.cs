namespace Hufu.Game.Ui;

/// <summary>The lists of the ranking board.</summary>
public enum RankType
{
    RANK_NULL,
    RANK_LEVEL,
    RANK_REPUTATION,
    RANK_CONTRIBUTION,
    RANK_GUILD,
    RANK_BATTLEACHIEVEMENT,
    RANK_TITLE,
    RANK_POWER,
    RANK_HERO,
    RANK_FORCE,
    RANK_PVP,
}
