using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Startup.Platform;

/// <summary>A payment that the desktop platform asks the player to confirm, and the callback for the player's decision.</summary>
public sealed record LocalBill(int ItemId, string Description, Action<LocalBill.Decision> Decide)
{
    public const string Page = PAGE_LOCAL_PAYMENT;

    public enum Decision
    {
        Cancel,
        Pay,

        /// <summary>Simulates a slow bank that confirms the payment some time later.</summary>
        PayLater,
    }
}
