namespace Hufu.Game.Platform;

/// <summary>
/// The platform on which the game runs. It provides accounts, payments and statistics, and says which features this edition of the game has.
/// </summary>
public abstract partial class PlatformSDK
{
    /// <summary>Asks the player how to sign in.</summary>
    /// <param name="pageName">Name of the page to show.</param>
    /// <param name="choose">Must be called with the player's choice.</param>
    public delegate void SelectLoginCallback(string pageName, Action<string> choose);

    public delegate void LoginCallback(string uid, string username, string token);

    /// <param name="error">What went wrong; empty on success.</param>
    public delegate void BindCallback(string error, string uid, string username, string token);

    /// <summary>Raised when the player must choose how to sign in.</summary>
    public event SelectLoginCallback? OnSelectLogin;

    /// <summary>Raised on the main thread when the player has signed out of the platform.</summary>
    public event Action? OnLogout;

    public static PlatformSDK Instance { get; private set; } = new NoPlatform();

    /// <summary>The number that the servers use for the provider of the account.</summary>
    public abstract int SourceId { get; }

    /// <summary>
    /// The number by which the servers know the platform (the service that provides accounts and payments). 0 if there is no platform.
    /// </summary>
    public abstract int PlatformId { get; }

    /// <summary>Sets the platform. Called once, when the program starts.</summary>
    public static void Initialize(PlatformSDK door) => Instance = door;

    public virtual void SetData(string name, string value)
    {
    }

    public virtual string GetData(string name) => "";

    public virtual bool CheckFlag(string name) => false;

    /// <summary>Called when the remote configuration has been loaded.</summary>
    public virtual void UpdateRemoteConfig()
    {
    }

    /// <summary>Loads data from the platform. The callback receives null if the platform has no data with this name.</summary>
    public virtual void LoadData(string name, string parameter, Action<string?> callback) => callback(null);

    /// <summary>Opens a page or service of the platform.</summary>
    public virtual void Open(string name, IReadOnlyDictionary<string, string>? args = null)
    {
    }

    public virtual void ReportProgress(string id, double progress, Action<bool>? callback) => callback?.Invoke(false);

    public virtual void Bind(string type, BindCallback? callback) => callback?.Invoke("Not Support", "", "", "");

    public virtual void SetRemoteNotificationEnabled(bool enabled, bool nightEnabled)
    {
    }

    public virtual void PushLocalNotification(long id, DateTime date, string content, string title)
    {
    }

    public virtual void CancelPush(long id)
    {
    }

    /// <summary>Signs the player in.</summary>
    /// <param name="auto">Whether to sign in without asking the player, if the platform still remembers the account.</param>
    public abstract void Login(bool auto, LoginCallback callback);

    public virtual void SetRoleId(int roleId)
    {
    }

    public virtual void Logout()
    {
    }

    /// <summary>Reports an event to the platform's statistics.</summary>
    public virtual void OnEvent(string name, params string[] args)
    {
    }

    /// <summary>
    /// Asks the player whether to quit the game. The callback receives true if the player agrees. If a platform doesn't override this method, the
    /// player isn't asked and the callback always receives true.
    /// </summary>
    public virtual void Quit(Action<bool> callback) => callback(true);

    protected void NotifyLogout() => OnLogout?.Invoke();

    /// <summary>
    /// Asks the player how to sign in, and passes the answer to <paramref name="choose"/>. The handler of <see cref="OnSelectLogin"/> shows the
    /// question. Without a handler, the answer is an empty text.
    /// </summary>
    protected void SelectLogin(string pageName, Action<string> choose)
    {
        if (OnSelectLogin == null)
            choose("");
        else
            OnSelectLogin(pageName, choose);
    }

    /// <summary>The names of flags that can be passed to <see cref="CheckFlag"/>.</summary>
    public static class FlagType
    {
        public const string IS_HMT = "IsHmt";

        /// <summary>This flag is set if players can bind accounts of other providers to their own account.</summary>
        public const string ACCOUNT_LINKS = "AccountLinks";

        public const string ACHIEVEMENTS = "Achievements";

        /// <summary>This flag is set if the platform can notify players while the game is closed.</summary>
        public const string NOTIFICATIONS = "Notifications";

        public const string HAS_LOCALE_PRICE = "HasLocalePrice";
        public const string UPDATER_UI_TEXT_ANIM = "UpdaterUITextAnim";
        public const string UPDATER_UI_HIDE_PROMPT = "UpdaterUIHidePrompt";
        public const string UPDATER_UI_HIDE_PROGRESSBAR = "UpdaterUIHideProgressBar";
        public const string LOGIN_UI_SHOW_LOGIN_BUTTON = "LoginUIShowLoginButton";
        public const string NOTCH_SCREEN = "NotchScreen";
    }

    /// <summary>The names that can be passed to <see cref="LoadData"/>.</summary>
    public static class LoadType
    {
        public const string GET_PRODUCT_INFO = "GetProductsInfo";
    }
}
