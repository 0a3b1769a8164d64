using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// Everything that is seen and heard on a battlefield. The owner of the stage runs the fight. The stage reads the fight's state once per frame and
/// receives its events, but never changes it.
/// </summary>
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
    /// Seconds that have passed while the fight wasn't running. Effects such as the rings under heroes keep moving during this time.
    /// </summary>
    private float idleSeconds;

    public BattleCameraController Steering => Director.Steering;

    public CameraShakeEffect Shaker => Director.MainCamera.Node.Get<CameraShakeEffect>()!;

    /// <summary>The fight that is shown; null before <see cref="Show"/>.</summary>
    public Fight? Fight { get; private set; }

    /// <summary>Position of the picture between the last two steps of the fight, from 0 (previous step) to 1 (last step).</summary>
    public float Blend { get; set; } = 1;

    /// <summary>Factor for the speed of the battle while an ultimate skill is shown. The code that runs the fight has to apply it.</summary>
    public float SlowMotion { get; internal set; } = 1;

    /// <summary>The clock of everything on the stage, in seconds. It follows the fight at any speed, and stops when the fight is paused.</summary>
    public float Now => idleSeconds + (Fight?.Time ?? 0) - (1 - ShownBlend) * Fight.StepSeconds;

    /// <summary>Whether the ground and all figures are loaded.</summary>
    public bool IsLoaded => Scenery.IsLoaded && Armies.IsLoaded;

    internal float ShownBlend => Fight?.State == GameState.GAME_STATE_GAME ? Blend : 1;

    /// <summary>Shows a fight. Call this only once per stage. The figures are loaded during the next frames.</summary>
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

    /// <summary>Shows a fight and waits until everything is loaded.</summary>
    public IEnumerator<Wait> Load(Fight fight)
    {
        Show(fight);
        yield return Wait.Until(() => IsLoaded);
    }

    /// <summary>
    /// Returns where a legion is visible. If its hero is too badly wounded to take part, this is the position of its first soldier.
    /// </summary>
    internal Vector3 PlaceOf(LegionControllerBase legion) => Armies[legion.IsAlive ? legion.Soldiers[0] : legion.Hero].Node.Position;

    /// <summary>Stops the noise of the battle and the sounds of all legions.</summary>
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
