using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Battles;

/// <summary>
/// Opens and closes the duel, and hides the loading behind animated doors. The scene that the player comes from keeps running unseen, and is shown
/// again after the duel.
/// </summary>
public sealed class VSLoading : Component
{
    public const string Scene = Const.TutorialGuide.TYPE_BATTLE_VS;
    public const string ScreenScene = "BattleVSUI";

    private const string Resource = "UI/VSLoading";
    private const string SHOW_ANIM_NAME = "VSLoadingShow";
    private const string HIDE_ANIM_NAME = "VSLoadingHide";
    private const float ShadowDistance = 70;
    private const float WakingSeconds = 0.2f;

    /// <summary>
    /// During a duel, panels with a lower depth than this are hidden, because they belong to the screen behind the duel. Panels from <see
    /// cref="AwardDepth"/> to just below <see cref="MessageDepth"/> are hidden too. They show awards, for example, which the player should only see
    /// after the duel.
    /// </summary>
    private const int DuelDepth = 490;
    private const int AwardDepth = 700;
    private const int MessageDepth = 800;

    private static VSLoading? sInstance;

    /// <summary>
    /// Undoes the preparations for the duel when the duel ends. For example, the cameras that were turned off for the duel are turned on again.
    /// </summary>
    private readonly Following borrowed = new();
    private IDuelLevel? duel;
    private bool mIsLoading;
    private bool mIsReady;

    /// <summary>Raised when the duel is unloaded and the previous view is restored.</summary>
    public static Notice OnVSDone { get; } = new();

    /// <summary>Whether a duel is open or being prepared. Stays true while a lost connection is being restored.</summary>
    public static bool HasDuel => sInstance.Alive()?.duel != null;

    /// <summary>Whether there is a duel that isn't decided yet.</summary>
    public static bool IsOpen => sInstance.Alive()?.duel is { Data.IsEnd: false };

    /// <summary>Whether the doors of the loading screen are closed or moving.</summary>
    internal static bool AreDoorsClosed => sInstance.Alive() is { mIsLoading: true };

    /// <summary>Whether a duel is loading, open or closing. This includes the time in which the doors of the loading screen open and close.</summary>
    public static bool IsUnderWay => HasDuel || AreDoorsClosed;

    /// <summary>Opens the duel in <see cref="PlayerData.VSData"/>, or leaves the current duel.</summary>
    /// <param name="load">True to open the duel, false to leave it.</param>
    public static void Show(bool load) => (sInstance = sInstance.Alive() ?? Create()).ShowVSLoading(load);

    /// <summary>
    /// Discards the duel. Call this when the duel's scene has been destroyed, for example because the game has loaded another main scene.
    /// </summary>
    public static void Abandon(IDuelLevel gone)
    {
        if (sInstance.Alive() is not { } loader || loader.duel != gone)
            return;
        PlayerData.Instance?.IsInVS = false;
        loader.Node.Destroy();
    }

    protected override void OnDestroy() => borrowed.End();

    private static VSLoading Create()
    {
        var holder = new Node(nameof(VSLoading));
        var doors = LayoutBuilder.Build(LayoutParser.Parse(Resource, ResourceManager.getResource<string>(Resource)!), holder);
        doors.SurviveSceneLoads();
        holder.Destroy();
        return doors.Get<VSLoading>()!;
    }

    private void ShowVSLoading(bool load)
    {
        if (mIsLoading)
            return;
        mIsLoading = Node.Active = true;
        UIAnimationController.Get(Node).play(SHOW_ANIM_NAME, () => StartTask(load ? Load() : Unload()));
    }

    private IEnumerator<Wait> Load()
    {
        Player.IsInVS = true;
        yield return Wait.For(MemoryStrategy.TryReleaseMemory());
        Borrow();
        DynamicSceneLoader.LoadScene(Scene, additive: true);
        DynamicSceneLoader.LoadScene(ScreenScene, additive: true);
        duel = Scenes.FindComponent<IDuelLevel>()!;
        yield return Wait.For(duel.Init());

        var isRefused = false;
        mIsReady = false;
        if (duel.Data.Player1Data.Turns.Count == 0)
        {
            MenuHelper.ShowWaiting();
            if (duel.Data.Player1Data.Player.UserId == Player.PlayerId || duel.Data.Player2Data.Player.UserId == Player.PlayerId)
                SayReady(reply => isRefused = !(mIsReady = Util.CheckError(reply) == ErrorCode.NoError));
            yield return Wait.Until(() => mIsReady || isRefused || duel.Data.Player1Data.Turns.Count > 0);
            MenuHelper.HideWaiting();
        }

        if (isRefused)
        {
            yield return Wait.For(Unload());
            yield break;
        }

        duel.StartPlay();
        Hide();
    }

    private void Borrow()
    {
        var light = WorldLight.Current;
        var shadows = Quality.ShadowDistance;
        var keptLevel = NetRestoreManager.KeepsLevel;
        Quality.ShadowDistance = ShadowDistance;
        NetRestoreManager.KeepsLevel = true;
        Panels.Veil = [(int.MinValue, DuelDepth), (AwardDepth, MessageDepth)];
        borrowed.AtEnd(() =>
        {
            WorldLight.Current = light;
            Quality.ShadowDistance = shadows;
            NetRestoreManager.KeepsLevel = keptLevel;
            Panels.Veil = null;
        });

        foreach (var camera in Camera.Running.Where(static camera => camera != Camera.Interface).ToArray())
        {
            camera.Enabled = false;
            borrowed.AtEnd(() => camera.Alive()?.Enabled = true);
        }

        var restoreHandler = new NetRestoreHandler(nameof(VSLoading));
        restoreHandler.RestoreRequested += OnRestoreRequest;
        NetManager.Instance.addRestoreHandler(restoreHandler);
        borrowed.AtEnd(() => NetManager.Instance.removeRestoreHandler(restoreHandler));
        AudioManager.Instance.EnterAudioBus(AudioBus.VS);
    }

    private IEnumerator<Wait> Unload()
    {
        Player.IsInVS = false;
        duel = null;
        AudioManager.Instance.LeaveAudioBus(AudioBus.VS);
        yield return Wait.For(DynamicSceneLoader.UnloadSceneAsync(ScreenScene));
        yield return Wait.For(DynamicSceneLoader.UnloadSceneAsync(Scene));
        borrowed.End();
        yield return Wait.For(MemoryStrategy.TryReleaseMemory());
        yield return Wait.RealSeconds(WakingSeconds);
        Hide();
        OnVSDone.Raise();
    }

    private void Hide() => UIAnimationController.Get(Node).play(HIDE_ANIM_NAME, () => mIsLoading = Node.Active = false);

    private void SayReady(Action<NetMessage> replied) =>
        NetHelper.send(NetRpc.Create(MessageId.ReqVSBattleReady, new ReqVSBattleReady { BattleId = duel!.Data.BattleId }, replied));

    /// <summary>Continues the duel after a lost connection has been restored.</summary>
    private void OnRestoreRequest(NetRestoreHandler handler)
    {
        if (duel == null)
        {
            handler.MarkAsDone();
            return;
        }

        // The reconnect has cleared the player's data.
        Player.VSData = duel.Data;
        Player.IsInVS = false;
        mIsReady = false;
        MenuHelper.ShowWaiting();
        SayReady(reply =>
        {
            MenuHelper.HideWaiting();
            if (mIsReady = Player.IsInVS = reply.Error == ErrorCode.NoError)
                duel?.Resume();
            handler.MarkAsDone(mIsReady ? null : $"resotre vs error: {reply.Error}");
        });
    }
}
