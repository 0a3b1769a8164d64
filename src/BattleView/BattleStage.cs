using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Shows a battle and plays its sounds. The stage only reads the state of the <see cref="Fight"/>, which other code runs.</summary>
public sealed class BattleStage : GoSingleton<BattleStage>
{
    public FieldScenery Scenery;
    public CameraManager Director;
    public Armies Armies;
    public FieldEffects Effects;
    public FormationPlaces Places;
    public FloatingNumbers Numbers;
    public LegionBars Legions;
    public BattleReportManager Reports;
    public BattleSoundController Sounds;
    public SkillManager Ultimates;

    /// <summary>
    /// Number of seconds for which the battlefield was shown while the fight wasn't running, mainly before its start and after its end. Pauses aren't
    /// included. <see cref="Now"/> adds these seconds to the fight's time, so that effects also move before and after the fight.
    /// </summary>
    private float idleSeconds;

    public BattleCameraController Steering => Director.Steering;

    public CameraShakeEffect Shaker => Director.MainCamera.Node.Get<CameraShakeEffect>()!;

    /// <summary>The fight that is shown; null until <see cref="Show"/> is called.</summary>
    public Fight? Fight { get; private set; }

    /// <summary>
    /// The moment to show, between the last two steps of the fight: 0 is the earlier step, 1 is the later step. The fight advances in steps, but the
    /// picture is drawn more often. Values between 0 and 1 keep the movements smooth.
    /// </summary>
    public float Blend { get; set; } = 1;

    /// <summary>
    /// Factor for the speed of the fight while an ultimate skill is shown. The code that runs the fight must multiply its speed by this.
    /// </summary>
    public float SlowMotion { get; internal set; } = 1;

    /// <summary>
    /// Time in seconds for the battle's animations and effects. It stands still while the fight is paused. If the fight runs faster or slower, so
    /// does this time.
    /// </summary>
    public float Now => idleSeconds + (Fight?.Time ?? 0) - (1 - ShownBlend) * Fight.StepSeconds;

    /// <summary>Whether the ground and all figures are loaded.</summary>
    public bool IsLoaded => Scenery.IsLoaded && Armies.IsLoaded;

    internal float ShownBlend => Fight?.State == GameState.GAME_STATE_GAME ? Blend : 1;

    /// <summary>Starts to show a fight. Its figures are loaded during the next frames. Call this only once for each stage.</summary>
    public void Show(Fight fight)
    {
        Fight = fight;
        var marks = new Marks();
        marks.Prepare();
        Director.Face(fight.Field.ForwardDirection);
        Director.Cut(toFight: false);
        Steering.Init(this);
        Armies.Init(this);
        Effects.Init(this, marks);
        Places.Init(this);
        Numbers.Init(this, marks);
        Legions.Init(this);
        Reports.Init(fight);
        Sounds.Init(this);
        Ultimates.Init(this);
        fight.Listener = new StageListener(this);
    }

    /// <summary>Starts to show a fight, and waits until everything is loaded.</summary>
    public IEnumerator<Wait> Load(Fight fight)
    {
        Show(fight);
        yield return Wait.Until(() => IsLoaded);
    }

    /// <summary>
    /// Returns the position of a legion's first living fighter, which is usually the hero. If the legion is defeated, returns the hero's position.
    /// </summary>
    internal Vector3 PlaceOf(LegionControllerBase legion) => Armies[legion.IsAlive ? legion.Soldiers[0] : legion.Hero].Node.Position;

    /// <summary>Stops all sounds that last longer than a moment, such as the noise of the fight.</summary>
    public void StopSounds() => Sounds.StopAll();

    protected override void OnLateUpdate()
    {
        if (Fight == null)
            return;
        if (Fight.State is not (GameState.GAME_STATE_GAME or GameState.GAME_STATE_PAUSE))
            idleSeconds += Time.Delta;
        Armies.Follow();
        Effects.Follow();
        Legions.Follow();
        Numbers.Follow();
        Sounds.Follow();
    }
}
