using System.Runtime.CompilerServices;
using Hufu.Game.Sieges;
using Hufu.Game.Social;
using Hufu.Game.Startup.Platform;
using Hufu.Game.World;

namespace Hufu.Game.Startup;

/// <summary>
/// Informs the chat when the player enters a siege, and the shop when the world is loaded. <see cref="SiegeEntry"/> and <see
/// cref="PhaseWorldLoader"/> can't do this themselves, because their projects don't reference the chat and the shop.
/// </summary>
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
