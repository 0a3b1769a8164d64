using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>
/// Plays a duel whose rounds are decided by the server: the intro, the charge, up to five rounds, and the final pose. Sends the player's planned
/// actions to the server.
/// </summary>
/// <remarks>When it is time for a round that the server hasn't decided yet, the duel stands still until the result arrives.</remarks>
public sealed class VSController2 : GoSingleton<VSController2>, IDuelLevel
{
    public const int MaxRound = 5;
    public const int Won = 1;
    public const float VS_TIME = 31;

    private const float TWEEN_TIME = 1;
    private const float SLOW_MOTION = 0.2f;
    private const string ANIMATION_INTRO = "intro";
    private const string ANIMATION_DASH = "dash";
    private const string ChargeSound = "2043";
    private const string FlurrySound = "VsDraw2";

    // Durations of the three phases of a clash, in seconds. WindUp: the heroes raise their weapons. Swing: the weapons move in slow motion. Landing:
    // the weapons move at normal speed and hit each other. During Swing, the game's clock also runs in slow motion, so this phase takes longer than
    // its value says.
    private const float WindUp = 0.6f;
    private const float Swing = 0.26f;
    private const float Landing = 0.07f;
    private const float FlurryWindUp = 0.9f;
    private const float GallopDelay = 0.7f;
    private const float LyingSeconds = 1;
    private const float Jolt = 0.12f;

    /// <summary>The point above the center of the field where the heroes' weapons hit each other.</summary>
    private static readonly Vector3 meeting = new(0, 2.75f, 0);

    public AdditiveSceneRenderSetting RenderSettings;
    public DuelGround Ground;
    public SceneAnimator SceneAni;
    public CameraAnimator CameraAni;

    private readonly List<VSInputType> mInputs = [];

    /// <summary>
    /// Indices of the rounds for which the player has chosen the hero's action. In all other rounds, the hero acts without an order.
    /// </summary>
    private readonly HashSet<int> ordered = [];
    private readonly Hoofbeats hooves = new();
    private readonly Following guide = new();
    private Staging staging;
    private bool isFirstLeft;
    private bool isCharging;

    /// <summary>True once a hero has fallen or all rounds have been played.</summary>
    private bool isOver;

    public event Action<bool>? OnInputEnabled;

    public event Action? OnInputUpdated;

    public event Action<bool, float>? OnShowBlack;

    /// <summary>Raised when the duel is over. The argument is the result of the hero on the left.</summary>
    public event Action<int>? OnShowResult;

    public LocalVSData Data { get; private set; }

    public VSHero2 LeftHero { get; private set; }

    public VSHero2 RightHero { get; private set; }

    /// <summary>
    /// True if the player only watches: the hero on the left belongs to somebody else, or the duel is part of a siege and has already ended.
    /// </summary>
    public bool IsReplay { get; private set; }

    /// <summary>Seconds since the start of the charge, in game time, which passes more slowly in slow motion.</summary>
    public float CurrentTime { get; private set; }

    /// <summary>Number of rounds that have been played.</summary>
    public int CurrentRound { get; private set; }

    /// <summary>Number of rounds for which the left hero's action is already set. Includes the rounds that have been played.</summary>
    public int CurrentInputRound => mInputs.Count;

    private LocalVSData.Fighter Left => isFirstLeft ? Data.Player1Data : Data.Player2Data;

    private LocalVSData.Fighter Right => isFirstLeft ? Data.Player2Data : Data.Player1Data;

    public IEnumerator<Wait> Init()
    {
        Data = Player.VSData;
        staging = Staging.Read();
        isFirstLeft = CheckIsLeft(Data.Player1Data);
        IsReplay = Left.Player.UserId != Player.PlayerId || Data is { VSType: VSType.WORLD_WAR, IsEnd: true };
        yield return Wait.For(Ground.Load());

        var isSiege = Data.VSType == VSType.WORLD_WAR;
        var opponent = Data.VSType is VSType.BIOGRAPHY or VSType.TRAINNING ? Duellist.LoadFromEnemy((int)Right.Player.Id) : Duellist.LoadUserHero(Right.Player);
        LeftHero = VSHero2.Load(SceneAni.LeftHeroRoot, Duellist.LoadUserHero(Left.Player), Left.Player, isSiege, isOpponent: false, staging);
        RightHero = VSHero2.Load(SceneAni.RightHeroRoot, opponent, Right.Player, isSiege, isOpponent: true, staging);
        CameraAni.Scene = SceneAni;
        SceneAni.Called += OnSceneEvent;
        VSUIPanel.Instance!.Init(this);
    }

    public void StartPlay() => StartTask(Intro());

    public void Resume()
    {
        if (Player.VSData.BattleId == Data.BattleId)
            Data = Player.VSData;
        Player.VSData = Data;
        if (!isCharging || IsReplay || Data.IsEnd)
            return;
        NetHelper.reqVSBattleAttack(Data.BattleId);
        for (var turn = Left.Turns.Count; turn < mInputs.Count; turn++)
            NetHelper.reqVSBattleOpt(Data.BattleId, turn + 1, mInputs[turn]);
    }

    /// <summary>Sets the player's action for the next round that has no action yet.</summary>
    public void PushInput(VSInputType input)
    {
        while (mInputs.Count < Left.Turns.Count)
            mInputs.Add((VSInputType)Left.Turns[mInputs.Count].OptType);
        if (mInputs.Count < MaxRound)
        {
            ordered.Add(mInputs.Count);
            mInputs.Add(input);
            NetHelper.reqVSBattleOpt(Data.BattleId, mInputs.Count, input);
        }

        OnInputUpdated?.Invoke();
        if (mInputs.Count >= MaxRound)
            OnInputEnabled?.Invoke(false);
    }

    public VSInputType GetInput(bool isLeft, int idx) => isLeft ? mInputs[idx] : (VSInputType)Right.Turns[idx].OptType;

    public void Retreat()
    {
        StopTasks();
        SceneAni.Called -= OnSceneEvent;
        hooves.Stop();
        Time.Scale = 1;
        VSLoading.Show(false);
    }

    protected override void _release()
    {
        guide.End();
        Time.Scale = 1;
        VSLoading.Abandon(this);
    }

    protected override void OnUpdate()
    {
        if (isCharging)
            CurrentTime += Time.Delta;
        hooves.Advance(Time.Delta);
    }

    /// <summary>Sets the duel's light and fog again in every frame. The duel is loaded on top of another scene, which may change them.</summary>
    protected override void OnLateUpdate() => RenderSettings.CopyToScene();

    private static bool CheckIsLeft(LocalVSData.Fighter side) => side.Player.UserId == Player.PlayerId || side.Player.Force == Player.ForceId;

    private void OnSceneEvent(string name)
    {
        if (name == "resultEnd")
            OnShowResult?.Invoke(Left.Victory);
        if (isOver)
            return;
        if (name is "jog" or "dash")
            PlayHeroAni(name);
        else if (name == "attack")
            StartTask(Clash());
        else if (name == "attackX3")
            StartTask(Flurry());
        else if (name == "result")
            StartTask(Result());
    }

    private void PlayHeroAni(string name)
    {
        LeftHero.Play(name);
        RightHero.Play(name);
        hooves.Move();
    }

    private void Say(string occasion) => HeroUISounds.Play(LeftHero.Who.Class, occasion, is3D: false);

    private IEnumerator<Wait> Intro()
    {
        SceneAni.Play(staging.Acts[ANIMATION_INTRO]);
        PlayHeroAni(ANIMATION_INTRO);
        Say(Const.SoundEffect.HERO_SOUND_TYPE_VS_START);
        Audio.Play(Const.SoundEffect.VS_INTRO);
        hooves.Neigh();
        yield return Wait.Seconds(staging.Acts[ANIMATION_INTRO].Seconds - TWEEN_TIME);

        var lesson = Player.TutorialType is 2 or 4 ? "TutorialVSInputN1" : "TutorialVSInput";
        if (IsReplay || TutorialSystem.Instance.IsCompleteNewGuide() || !Door.Exists(lesson))
        {
            StartTask(Charge());
            yield break;
        }

        var teacher = TutorialSystem.Instance;
        teacher.OnEvent += HearGuide;
        guide.AtEnd(() => teacher.OnEvent -= HearGuide);
        MenuManager.Instance.showPage(lesson);
    }

    private void HearGuide(string page, string name, EventArgs args)
    {
        var isStart = page == Guide.TYPE_BATTLE_VS && name == Guide.EVENT_BATTLE_VS_START;
        if (isStart || (page == "" && name == TutorialSystem.LogoutEventName))
            guide.End();
        if (isStart)
            StartTask(Charge());
    }

    private IEnumerator<Wait> Charge()
    {
        OnShowBlack?.Invoke(true, TWEEN_TIME);
        yield return Wait.Seconds(TWEEN_TIME);

        isCharging = true;

        // Tell the server that the charge has started.
        NetHelper.reqVSBattleAttack(Data.BattleId);
        SceneAni.Play(staging.Acts[ANIMATION_DASH]);
        PlayHeroAni("start");
        Audio.Play(ChargeSound);
        OnShowBlack?.Invoke(false, TWEEN_TIME);
        Guiding.Tell(Guide.TYPE_BATTLE_VS, Guide.EVENT_BATTLE_VS_START_HIDE_BLOCK);
        if (!IsReplay)
            OnInputEnabled?.Invoke(true);
        yield return Wait.Seconds(GallopDelay);
        hooves.IsRunning = true;
    }

    private IEnumerator<Wait> Clash()
    {
        for (; Left.Turns.Count == CurrentRound && !Data.IsEnd; Time.Scale = 1)
        {
            Time.Scale = 0;
            yield return Wait.Frame;
        }

        if (Left.Turns.Count == CurrentRound)
        {
            // All rounds have been played, and neither hero has fallen.
            yield return Wait.For(Result());
            yield break;
        }

        TakeTurn(CurrentRound++);
        yield return Wait.Seconds(WindUp);
        hooves.Slow(SLOW_MOTION);
        Time.Scale = SLOW_MOTION;
        yield return Wait.Seconds(Swing);
        hooves.Slow(1);
        Time.Scale = 1;
        yield return Wait.Seconds(Landing);

        LeftHero.UpdateHpAndQp();
        RightHero.UpdateHpAndQp();
        StartAttackEffect();
        if (!LeftHero.IsDead && !RightHero.IsDead)
            yield break;

        isOver = true;
        OnInputEnabled?.Invoke(false);
        yield return Wait.Seconds(LyingSeconds);
        CameraAni.FollowCamera = (LeftHero.IsDead ? LeftHero : RightHero).Body;
        yield return Wait.For(Result());
    }

    private void TakeTurn(int turn)
    {
        var decided = (VSInputType)Left.Turns[turn].OptType;
        if (turn < mInputs.Count && mInputs[turn] != decided)
            Postpone(turn, decided);
        if (turn == mInputs.Count)
            mInputs.Add(decided);
        if (!IsReplay && !ordered.Contains(turn) && decided != VSInputType.NONE)
            Tip.Say("LOC_VS_NO_ORDER", Util._T(LeftHero.Who.NameKey));
        LeftHero.SetNextHpAndQp(Left.Turns[turn]);
        RightHero.SetNextHpAndQp(Right.Turns[turn]);
        PlayHeroAni("attack");
        if (Somebody(VSInputType.ULTRA))
            hooves.Neigh();
        OnInputUpdated?.Invoke();
        if (CurrentRound >= MaxRound)
            OnInputEnabled?.Invoke(false);
    }

    /// <summary>Moves the player's planned actions to later rounds. Call this if the action for a round reached the server too late.</summary>
    /// <param name="turn">Index of the round for which the action was too late.</param>
    /// <param name="decided">What the hero does in this round instead.</param>
    private void Postpone(int turn, VSInputType decided)
    {
        var late = mInputs[turn..];

        // The hero makes an ultimate attack in this round, which empties the gauge for such attacks. So remove the next ultimate attack from the
        // player's plan.
        if (decided == VSInputType.ULTRA)
            late.Remove(VSInputType.ULTRA);
        mInputs.RemoveRange(turn, mInputs.Count - turn);
        ordered.RemoveWhere(clash => clash >= turn);
        late.ForEach(PushInput);
    }

    private bool Somebody(VSInputType action) => LeftHero.Action == action || RightHero.Action == action;

    /// <summary>Plays the sounds and effects when the two heroes meet. If neither of them attacks, only one sound is played.</summary>
    private void StartAttackEffect()
    {
        Audio.Play(Const.SoundEffect.VS_DRAW);
        var isUltra = Somebody(VSInputType.ULTRA);
        if (!isUltra && !Somebody(VSInputType.ATTACK))
            return;
        Audio.Play(Const.SoundEffect.VS_HIT);
        EffectPool.Play(isUltra ? "Duel/Smash" : "Duel/Hit", Node, meeting);
        CameraAni.Shake(isUltra ? 2 * Jolt : Jolt);
    }

    /// <summary>Plays three quick blows for show. They cause no damage.</summary>
    private IEnumerator<Wait> Flurry()
    {
        PlayHeroAni("attackX3");
        Audio.Play(FlurrySound);
        yield return Wait.Seconds(FlurryWindUp);
        EffectPool.Play("Duel/HitX3", Node, meeting);
        CameraAni.Shake(Jolt / 2);
    }

    private IEnumerator<Wait> Result()
    {
        isOver = true;
        OnInputEnabled?.Invoke(false);
        OnShowBlack?.Invoke(true, TWEEN_TIME);
        yield return Wait.Seconds(TWEEN_TIME);
        yield return Wait.Until(() => Data.IsEnd);

        var state = LeftHero.CurrentHP < 1 ? "lose" : "draw";
        if (Left.Victory == Won)
            state = "win";
        if (state != "draw")
            Say(state == "win" ? Const.SoundEffect.HERO_SOUND_TYPE_VS_WIN : Const.SoundEffect.HERO_SOUND_TYPE_BATTLE_LOSE);
        CameraAni.FollowCamera = null;
        SceneAni.Play(staging.Acts[state]);
        LeftHero.Play(state);
        RightHero.Node.Destroy();
        yield return Wait.Frame;
        OnShowBlack?.Invoke(false, TWEEN_TIME);
        hooves.Stop();
    }
}
