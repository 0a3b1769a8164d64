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

/// <summary>Base of the steps in which the player chooses a country, and with it the capital where they settle.</summary>
public abstract class BornCityStep : WayStep
{
    private const int SecondSeason = 2;

    /// <summary>Reports the chosen city to the server. If the server refuses it, the player can choose another one.</summary>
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

    /// <summary>Moves the camera back to the player's figure and requests the quests of the new home city.</summary>
    protected static void LookHome()
    {
        WorldCameraController.Instance?.FocusToPlayer();
        NetHelper.reqQuestList();
    }

    /// <summary>Waits until the terrain is loaded, and then starts the ride to the new home.</summary>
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

    /// <summary>Asks the server which country holds a city, and reports whether new players can join this country.</summary>
    protected static IEnumerator<Wait> Examine(int city, Action<bool> tell)
    {
        LocalCityData? record = null;
        WorldData.Instance.GetCity(city, found => record = found, isReq: true);
        yield return Wait.Until(() => record != null);
        tell(ForceForceTable.Instance.findById(record!.Force) is { CanChoose: true });
    }
}
