using System.Runtime.CompilerServices;
using Hufu.Game.Sieges;
using Hufu.Game.Social;
using Hufu.Game.Startup.Platform;
using Hufu.Game.World;

namespace Hufu.Game.Startup;

/// <summary>What the rooms do for each other that don't know each other. It listens before anything else of this one runs.</summary>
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
