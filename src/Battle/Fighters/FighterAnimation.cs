using static Hufu.Battle.NormalAnimationType;

namespace Hufu.Battle;

/// <summary>
/// The animation clip that a fighter is playing, and its progress. The fighter's figure on the screen has a clip with the same name, and shows it at
/// the same progress.
/// </summary>
public sealed class FighterAnimation
{
    private const float SpeedUpdateInterval = 0.2f;
    private const float SlowestStride = 0.5f;

    /// <summary>Clip names for each <see cref="NormalAnimationType"/>. Soldiers pick one of the variants at random, heroes use the first.</summary>
    private static readonly string[][] names =
        [["idle1"], ["run1"], ["attack1", "attack2"], ["rune1"], ["runq1"], ["walk1"], ["ready1", "ready2"], ["dead1", "dead2"], ["stand1"]];

    private readonly SoldierControllerBase fighter;
    private readonly Dictionary<string, ClipData> clips;
    private float speed = 1;
    private float speedTimer;

    internal FighterAnimation(SoldierControllerBase fighter, FigureData figures)
    {
        this.fighter = fighter;
        clips = fighter.IsHero ? figures.HeroClips : figures.SoldierClips;
    }

    public string Name { get; private set; } = names[(int)IDLE][0];

    /// <summary>The kind of animation, such as running or attacking. Null if the clip belongs to a skill.</summary>
    public NormalAnimationType? Type { get; private set; }

    /// <summary>The length of the clip.</summary>
    public float Seconds { get; private set; } = 1;

    /// <summary>How much of the clip has been played, from 0 to 1. A clip that doesn't loop stays at 1 when it has ended.</summary>
    public float Progress { get; private set; }

    public bool IsLooping { get; private set; }

    public bool IsPlaying => Progress < 1;

    internal bool Plays(NormalAnimationType type) => Type == type && IsPlaying;

    internal void Loop(NormalAnimationType type) => Play(type, isLoop: true);

    internal void Play(NormalAnimationType type, bool isLoop = false)
    {
        if (Plays(type) && IsLooping == isLoop)
            return;
        var random = fighter.Fight.LooksRandom;
        var name = fighter.IsHero ? names[(int)type][0] : random.Pick(names[(int)type]);
        Start(name, type == ATTACK ? fighter.Tuning.AttackAnimation : clips[name].Seconds, type, isLoop);

        // Start looped clips at a random point. Otherwise soldiers who start running together would move in lockstep.
        Progress = isLoop ? random.Value : 0;
    }

    internal void Play(string name, ClipData clip) => Start(name, clip.Seconds, type: null, isLoop: false);

    internal void Update()
    {
        if (Type is not (RUN or RUN_QUICK or WALK) || !fighter.RVO.IsEnabled)
        {
            speed = 1;
        }
        else if ((speedTimer -= Fight.StepSeconds) < 0)
        {
            speedTimer += SpeedUpdateInterval;
            speed = Math.Max(fighter.RVO.Velocity.Length() / fighter.Legion.OriginMoveSpeed, SlowestStride);
        }

        var progress = Progress + speed * Fight.StepSeconds / Seconds;
        Progress = IsLooping ? progress % 1 : Math.Min(progress, 1);
    }

    private void Start(string name, float seconds, NormalAnimationType? type, bool isLoop)
    {
        Name = name;
        Seconds = Math.Max(seconds, Fight.StepSeconds);
        Type = type;
        IsLooping = isLoop;
        Progress = 0;
    }
}
