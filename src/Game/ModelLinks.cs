using System.Runtime.CompilerServices;
using Hufu.Game.Battles;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Scripts;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.World;

namespace Hufu.Game.Ui;

/// <summary>
/// Connects the events of data classes, such as PlayerData and WorldData, to the pages that react to them. This runs when the assembly is loaded, so
/// no event is missed.
/// </summary>
internal static class ModelLinks
{
    /// <summary>The object that announces what happens at resource points. Null while the main screen is closed: nothing is announced then.</summary>
    private static ForceResourceNotification? ResourceNews =>
        MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN) ? ForceResourceNotification.Instance : null;

    [ModuleInitializer]
    internal static void Listen()
    {
        Speech.OnNotice.Add(static text => MenuHelper.ShowMessageBoxPage(text));
        Speech.OnHint.Add(MenuHelper.ShowChatTooFastIndicator);
        Speech.OnWait.Add(static () => MenuHelper.ShowWaiting());
        PlayerData.OnMade.Add(static player =>
        {
            AdventureTalks.Forget();
            AdventureWays.Serve(player.AdvDataNew);
        });
        WorldData.OnResourceDepleted.Add(static point => ResourceNews?.notifyResourceDepletion(point));
        WorldData.OnResourceWon.Add(static (point, force) => ResourceNews?.notifyResourceForceChange(point, force));
        ScreenChange.Transitions.AddRange([
            static () => LevelLoader.Existing is { IsLoading: true },
            static () => WorldMenuSwitchManager.Existing is { IsUnderWay: true },
            static () => IPlayerFigure.Current is { IsCameraLeading: true },
            static () => CityController.Instance is { IsMoving: true },
            static () => VSLoading.AreDoorsClosed,
        ]);
        LuaSystem.Offer(
            typeof(BindingData), typeof(LuaWidgetExtensions), typeof(MenuHelper), typeof(MenuManager), typeof(MessageBoxToggleConfirmHelper));
        LuaSystem.OnStarted.Add(LuaPage.InitLua);
    }
}
