namespace Hufu.Game.State;

/// <summary>Data about a battle for the platform's statistics.</summary>
public sealed class SDKBattleData
{
    /// <summary>Duration of the battle in seconds.</summary>
    public string RaceTime { get; set; } = "";
}
