using Hufu.Battle;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Battle;

/// <summary>
/// Runs a battle from its beginning to its end. Connects the fight with the <see cref="BattleStage"/> that shows it, and with the pages that control
/// it.
/// </summary>
public sealed class GamePlay : GoSingleton<GamePlay>, IBattleLevel
{
    private const string WorldLevel = "World2";

    /// <summary>
    /// How early a step of the fight may run, as a fraction of the step's duration. Some frames are slightly shorter than others. Without this
    /// tolerance, a step would sometimes have to wait for the next frame, and the motion would look uneven.
    /// </summary>
    private const float Tolerance = 0.1f;

    /// <summary>Volume of all other sounds while a hero speaks.</summary>
    private const float UnderVoice = 0.5f;

    private BattleReport report;
    private float steps;
    private int speed = 1;
    private bool isEnding;
    private bool hasEnded;

    public BattlePlan Plan { get; private set; }

    public Fight Fight { get; private set; }

    public BattleStage Stage { get; private set; }

    public NormalBattleLogic Logic { get; private set; }

    public GameState CurrentState
    {
        get => Fight.State;
        set => Logic.changeState(value);
    }

    public bool IsDecided => CurrentState == GameState.GAME_STATE_RESULT;

    public static void BackToWorld(bool result)
    {
        Player.ReturnFromBattle = true;
        Player.BattleResult = result;
        LevelLoader.LoadWorldLevel(WorldLevel);
    }

    public void LoadLegions()
    {
        var content = BattleContent.FromResources();
        var field = content.Field(BattleSceneBattleSceneTable.Instance.findById(Plan.SceneId)!.Name);
        Fight = new Fight(new FightSetup(content, field, Seed: (int)(Time.Now * 1000))
        {
            Heroes = Plan.Formations,
            Positions = Plan.FormationPositions,
            Opponents = Plan.Opponents,
            OpponentPositions = Plan.OpponentPositions,
        });
        Fight.OnException += GameInitializer.OnBattleException;
    }

    public void PlaceLegions() => Stage.Show(Fight);

    public IEnumerator<Wait> Preload()
    {
        yield return Wait.Until(() => Stage.IsLoaded);
    }

    public void InitPages()
    {
        var pages = BattleUIManager.Instance!;
        pages.Init(this);
        Logic = new NormalBattleLogic(this, pages);
        report = new BattleReport(Plan);
    }

    /// <summary>Sets the speed of the fight. At speed n it runs n times as fast.</summary>
    public void SetTimeScale(int scale) => speed = scale;

    public void BeginBattle(bool fastBegin)
    {
        if (IsDecided)
            return;
        MusicPlayer.Main.Play(Const.BGM.BGM_BATTLE);
        Audio.Play("battle_begin2");
        HeroUISounds.SetAudioVolume(1, UnderVoice);
        LeaderSays(Const.SoundEffect.HERO_SOUND_TYPE_BATTLE_START);
        Stage.Places.Hide();
        Fight.BeginBattle();
        Stage.Director.PlayBattleBegin(fastBegin);
    }

    /// <summary>Asks the player to confirm a retreat.</summary>
    public void OfferRetreat() => MenuHelper.Confirm(Util._T("LOC_UI_BATTLE_RETREAT"), () =>
    {
        if (!IsDestroyed && Fight.Retreat())
            GameEnd();
    });

    public void Skip()
    {
        if (Fight.Skip())
            GameEnd();
    }

    protected override void _init()
    {
        Plan = new BattlePlan(Player);
        Stage = BattleStage.Instance!;
        MenuManager.Instance.WaysBack.Add(GoBack);
    }

    protected override void _release()
    {
        MenuManager.Existing?.WaysBack.Remove(GoBack);
        report?.Release();
        Time.Scale = 1;
    }

    protected override void OnUpdate()
    {
        if (Logic == null || LevelLoader.IsLoadingLevel)
            return;
        Time.Scale = IsDecided ? 1 : speed * Stage.SlowMotion;
        for (steps += Time.Delta / Fight.StepSeconds; steps >= 1 - Tolerance; steps--)
            Fight.Step();
        Stage.Blend = Math.Max(0, steps);
        Logic.update();
        if (!IsDecided || isEnding)
            return;
        isEnding = true;
        CallLater(GameBattleConfig.GAME_END_DELAY_RESULT_TIME, GameEnd);
    }

    private void GoBack()
    {
        if (Plan.IsTutorial)
            MenuHelper.OfferToQuit();
        else if (!IsDecided)
            OfferRetreat();
    }

    private void GameEnd()
    {
        if (hasEnded)
            return;
        hasEnded = true;
        Fight.Finish();
        Player.BattleDataSDK.RaceTime = $"{(int)MathF.Ceiling(Fight.Time)}";
        BattleUIManager.Instance!.HideAll();
        MenuManager.Instance.hidePage(PAGE_MESSAGEBOX_CONFIRM);
        Stage.StopSounds();
        MusicPlayer.Main.Stop();
        Audio.Play(Fight.IsWin ? Const.SoundEffect.BATTLE_WIN : Const.SoundEffect.BATTLE_LOSE);
        LeaderSays(Fight.IsWin ? Const.SoundEffect.HERO_SOUND_TYPE_BATTLE_WIN : Const.SoundEffect.HERO_SOUND_TYPE_BATTLE_LOSE);
        report.Send(new BattleRecords(Plan, Fight), Fight.IsWin);
    }

    private void LeaderSays(string occasion)
    {
        if (Plan.Formations is [var leader, ..])
            HeroUISounds.Play(leader.BaseHeroData.Class, occasion, is3D: false);
    }
}
