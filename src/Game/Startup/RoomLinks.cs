using System.Runtime.CompilerServices;
using Hufu.Game.Sieges;
using Hufu.Game.Social;
using Hufu.Game.Startup.Platform;
using Hufu.Game.World;

namespace Hufu.Game.Startup;

/// <summary>Connects parts of the game that don't reference each other. This happens before any other code of this assembly runs.</summary>
internal static class RoomLinks
{
    [ModuleInitializer]
    internal static void Listen()
    {
        SiegeEntry.OnEntering.Add(static () => ChatManager.Instance.SetWarMode(true));
        PhaseWorldLoader.OnOpened.Add(static () =>
        {
            PaymentManager.Instance.refreshItemList();
            PaymentManager.Instance.reloadPrices();
        });
    }
}
