using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// All that is seen and heard on a battlefield. Its owner steps the fight; the stage reads it once a frame, hears what happened in
/// between, and never changes it.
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

    /// <summary>Seconds that have passed outside the fight itself: rings go on turning while the player thinks.</summary>
    private float idleSeconds;

    public BattleCameraController Steering => Director.Steering;

    public CameraShakeEffect Shaker => Director.MainCamera.Node.Get<CameraShakeEffect>()!;

    /// <summary>The fight that is shown; null before <see cref="Show"/>.</summary>
    public Fight? Fight { get; private set; }

    /// <summary>How far the picture is on its way from the step before the last (0) to the last one (1).</summary>
    public float Blend { get; set; } = 1;

    /// <summary>What a show asks the speed of the battle to be multiplied by; whoever keeps the time does it.</summary>
    public float SlowMotion { get; internal set; } = 1;

    /// <summary>The clock of everything on the stage: it keeps the fight's pace, whatever its speed, and stands in a pause.</summary>
    public float Now => idleSeconds + (Fight?.Time ?? 0) - (1 - ShownBlend) * Fight.StepSeconds;

    /// <summary>The ground and all figures have come.</summary>
    public bool IsLoaded => Scenery.IsLoaded && Armies.IsLoaded;

    internal float ShownBlend => Fight?.State == GameState.GAME_STATE_GAME ? Blend : 1;

    /// <summary>Puts a fight on the stage, once. Its figures come within the next frames.</summary>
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

    /// <summary>Shows a fight and waits until all of it is there.</summary>
    public IEnumerator<Wait> Load(Fight fight)
    {
        Show(fight);
        yield return Wait.Until(() => IsLoaded);
    }

    /// <summary>Where a legion is seen. One whose hero was too badly wounded to come is where its first man is.</summary>
    internal Vector3 PlaceOf(LegionControllerBase legion) => Armies[legion.IsAlive ? legion.Soldiers[0] : legion.Hero].Node.Position;

    /// <summary>Ends the din of the battle and the sounds of all legions.</summary>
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
