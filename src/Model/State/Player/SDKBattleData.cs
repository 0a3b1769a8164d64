namespace Hufu.Game.State;

/// <summary>One battle, as the platform wants it told.</summary>
public sealed class SDKBattleData
{
    /// <summary>Seconds of fighting.</summary>
    public string RaceTime { get; set; } = "";
}
