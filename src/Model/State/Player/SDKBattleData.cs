namespace Hufu.Game.State;

/// <summary>A battle, in the format of the platform's statistics.</summary>
public sealed class SDKBattleData
{
    /// <summary>Duration of the battle in seconds.</summary>
    public string RaceTime { get; set; } = "";
}
