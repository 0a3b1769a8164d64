namespace Hufu.Game.Platform;

/// <summary>The one door between the game and the platform it runs on: accounts, payments, data of the edition, statistics.</summary>
public abstract partial class PlatformSDK
{
    /// <summary>Told when the player has chosen how to sign in; the page of that name asks him.</summary>
    public delegate void SelectLoginCallback(string pageName, Action<string> choose);

    public delegate void LoginCallback(string uid, string username, string token);

    /// <param name="error">Empty for success.</param>
    public delegate void BindCallback(string error, string uid, string username, string token);

    /// <summary>Shows the page where the player chooses how to sign in.</summary>
    public event SelectLoginCallback? OnSelectLogin;

    /// <summary>The player signed out of the platform. Raised on the main thread.</summary>
    public event Action? OnLogout;

    public static PlatformSDK Instance { get; private set; } = new NoPlatform();

    /// <summary>Where accounts come from, as the servers number it.</summary>
    public abstract int SourceId { get; }

    /// <summary>The platform's number; 0 when none stands behind this door.</summary>
    public abstract int PlatformId { get; }

    /// <summary>Puts the door in its place, once at the start of the program.</summary>
    public static void Initialize(PlatformSDK door) => Instance = door;

    public virtual void SetData(string name, string value)
    {
    }

    public virtual string GetData(string name) => "";

    public virtual bool CheckFlag(string name) => false;

    /// <summary>The remote configuration has come.</summary>
    public virtual void UpdateRemoteConfig()
    {
    }

    /// <summary>The callback hears null when the platform has nothing of that name.</summary>
    public virtual void LoadData(string name, string parameter, Action<string?> callback) => callback(null);

    /// <summary>Opens a page or service of the platform itself.</summary>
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

    /// <param name="auto">Without questions, if the platform still knows the player.</param>
    public abstract void Login(bool auto, LoginCallback callback);

    public virtual void SetRoleId(int roleId)
    {
    }

    public virtual void Logout()
    {
    }

    /// <summary>Takes an event for the platform's statistics.</summary>
    public virtual void OnEvent(string name, params string[] args)
    {
    }

    /// <summary>Asks the player whether to leave the game.</summary>
    public virtual void Quit(Action<bool> callback) => callback(true);

    protected void NotifyLogout() => OnLogout?.Invoke();

    /// <summary>Lets the player choose how to sign in; without anybody to ask him the choice is empty.</summary>
    protected void SelectLogin(string pageName, Action<string> choose)
    {
        if (OnSelectLogin == null)
            choose("");
        else
            OnSelectLogin(pageName, choose);
    }

    /// <summary>Names of data that switch something on by being there.</summary>
    public static class FlagType
    {
        public const string IS_HMT = "IsHmt";

        /// <summary>The player can bind accounts of others to his own.</summary>
        public const string ACCOUNT_LINKS = "AccountLinks";

        public const string ACHIEVEMENTS = "Achievements";

        /// <summary>It tells the player what happens while the game is closed.</summary>
        public const string NOTIFICATIONS = "Notifications";

        public const string HAS_LOCALE_PRICE = "HasLocalePrice";
        public const string UPDATER_UI_TEXT_ANIM = "UpdaterUITextAnim";
        public const string UPDATER_UI_HIDE_PROMPT = "UpdaterUIHidePrompt";
        public const string UPDATER_UI_HIDE_PROGRESSBAR = "UpdaterUIHideProgressBar";
        public const string LOGIN_UI_SHOW_LOGIN_BUTTON = "LoginUIShowLoginButton";
        public const string NOTCH_SCREEN = "NotchScreen";
    }

    /// <summary>Names of what <see cref="LoadData"/> loads.</summary>
    public static class LoadType
    {
        public const string GET_PRODUCT_INFO = "GetProductsInfo";
    }
}
