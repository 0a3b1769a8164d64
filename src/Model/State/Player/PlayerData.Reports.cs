using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>Reports events to the platform's statistics. The platform defines the names of the events and the order of their values.</content>
public sealed partial class PlayerData
{
    /// <summary>The player's latest purchase. <see cref="UpdateMallData"/> reports it to the platform.</summary>
    public SDKMallData MallDataSDK { get; } = new();

    public SDKBattleData BattleDataSDK { get; } = new();

    public static void SDKDataEventHandle(string name, string[] texts)
    {
        Log.Info($"SDK event :{name}");
        PlatformSDK.Instance.OnEvent(name, texts);
    }

    public void UpdatePlayerData() => PlatformSDK.Instance.OnEvent("updatePlayerData",
    [
        $"{PlayerId}", PlayerName, CreateTime, $"{PlayerSex}", $"{VipLevel}", $"{PlayerLevel}", $"{Soldiers[0]}", $"{SpecialMoney}",
        $"{ForceId}", ForceName(), $"{TitleId}", OfficeName(), $"{RankId}",
    ]);

    public void UpdateBalanceData() => PlatformSDK.Instance.OnEvent("updateBalanceData",
        [$"{(long)SpecialMoney + BindSpecialMoney}", $"{NormalMoney}", $"{Wood}", $"{Provisions}", $"{Stone}", $"{Iron}"]);

    public void UpdateFriendData()
    {
        if (friends.Count > 0)
            PlatformSDK.Instance.OnEvent("updateFriendData", [.. friends.Select(static friend => $"{friend.PlayerId}|0")]);
    }

    /// <summary>
    /// Reports that the player has completed a lesson of the tutorial. From lesson <see cref="TutorialTracks.End"/> on, also reports that the
    /// tutorial is complete.
    /// </summary>
    /// <param name="step">Id of the completed lesson.</param>
    public void UpdateGuideStep(int step)
    {
        PlatformSDK.Instance.OnEvent("updateGuideStep", $"{step}");
        if (step >= TutorialTracks.End)
            SDKDataEventHandle(Const.SDKEventName.COMPLETENEWGUIDE, [$"{GetSeasonID()}"]);
    }

    public void UpdateMallData()
    {
        if (MallDataSDK.CostNum.Length > 0)
            PlatformSDK.Instance.OnEvent("updateMallData", MallDataSDK.Texts);
    }

    private string ForceName() =>
        Util._T(ForceId != 0 && ForceForceTable.Instance.findById(ForceId) is { } force ? force.Name : "LOC_PLAYERDATA_NO_FORCE");

    private string OfficeName()
    {
        if (TitleId == 0 || TitleTitleTable.Instance.findById(TitleId) is not { } title)
            return Util._T("LOC_PLAYERDATA_NO_OFFICAL_POS");
        var ranks = TitleRankTable.Instance;
        var rank = ranks.findByLevel(RankId) ?? (ranks.NumRows > 0 ? ranks.row(ranks.NumRows - 1) : null);
        return (rank == null ? "" : Util._T(rank.RankName)) + Util._T(title.TitleName);
    }
}
