namespace Hufu.Game.RedPoints;

/// <summary>The campaign of battles can be begun anew.</summary>
public sealed class UiTipsPve
{
    public bool IsPveTipActive() => Player.CycleBattleData.ResetTimes > 0;
}
