using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Startup.Platform;

/// <summary>What the platform of a desktop machine asks the player to pay, and where his decision goes.</summary>
public sealed record LocalBill(int ItemId, string Description, Action<LocalBill.Decision> Decide)
{
    public const string Page = PAGE_LOCAL_PAYMENT;

    public enum Decision
    {
        Cancel,
        Pay,

        /// <summary>Pay as with a slow bank, whose word comes a while later.</summary>
        PayLater,
    }
}
