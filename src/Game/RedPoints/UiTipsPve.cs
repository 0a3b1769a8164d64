namespace Hufu.Game.RedPoints;

/// <summary>Red dot for the campaign: shown if the player can restart it.</summary>
public sealed class UiTipsPve
{
    public bool IsPveTipActive() => Player.CycleBattleData.ResetTimes > 0;
}
