using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>The player chooses whom he serves, and with that the capital in which he settles.</summary>
public abstract class BornCityStep : WayStep
{
    private const int SecondSeason = 2;

    /// <summary>Asks the server for the city; a refused one can be replaced by another.</summary>
    protected IEnumerator<Wait> Settle(int city)
    {
        yield return Report(city);
        if (IsReportRefused)
            yield break;
        var server = LoginData.Instance.CurrentServer;
        PlatformSDK.Instance.OnEvent(
            "createRole", Text(Player.PlayerLevel), Text(Player.PlayerId), Player.PlayerName, Text(server?.Id ?? 0), server?.Name ?? "");

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The camera comes back from wherever it was, and the quests of the new home arrive.</summary>
    protected static void LookHome()
    {
        WorldCameraController.Instance?.FocusToPlayer();
        NetHelper.reqQuestList();
    }

    /// <summary>The land may still be on its way after the first entry. The ride home begins as soon as it is there.</summary>
    protected static IEnumerator<Wait> AwaitLand()
    {
        if (!TerrainStreamManager.Instance.IsAllBlockLoaded)
        {
            MenuHelper.ShowWaiting();
            yield return Wait.Until(static () => TerrainStreamManager.Instance.IsAllBlockLoaded);
            MenuHelper.HideWaiting();
            WorldManager.Player?.GotoCity(Player.CurrentCityId, Player.CampCityId);
        }

        if (Player.GetSeasonID() == SecondSeason && !TutorialSystem.Instance.IsCompleteNewGuide())
            Player.SetTeamMoveDataCityId();
    }

    /// <summary>Whether new rulers may serve the force that holds a city; asks the server who holds it.</summary>
    protected static IEnumerator<Wait> Examine(int city, Action<bool> tell)
    {
        LocalCityData? record = null;
        WorldData.Instance.GetCity(city, found => record = found, isReq: true);
        yield return Wait.Until(() => record != null);
        tell(ForceForceTable.Instance.findById(record!.Force) is { CanChoose: true });
    }
}
