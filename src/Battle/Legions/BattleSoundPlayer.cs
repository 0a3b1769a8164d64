namespace Hufu.Battle;

/// <summary>Chooses the sounds of a legion's steps and shots. Also plays the legion's roar from time to time.</summary>
public sealed class BattleSoundPlayer
{
    public const float Volume = 0.3f;

    private const float RoarFrequency = 5;
    private const int Off = -1;
    private const int HeardWalkers = 4;
    private const int UnheardWalkers = 2;

    private static readonly string[] volleys = ["arrow_attack_1", "arrow_attack_2", "arrow_attack_3"];

    private readonly LegionControllerBase legion;
    private int shootingLevel = Off;
    private bool isMoving;
    private float roarTimer;

    internal BattleSoundPlayer(LegionControllerBase legion) => this.legion = legion;

    /// <summary>Sound of the legion's steps. Empty while it stands still.</summary>
    public string Moving
    {
        get
        {
            if (!isMoving)
                return "";
            return legion.HasContactEnemy ? legion.Kind.Footsteps[1] : legion.Kind.Footsteps[0];
        }
    }

    /// <summary>Sound of the legion's shots. Empty while too few of its fighters shoot.</summary>
    public string Shooting => shootingLevel != Off && legion.Kind.IsRanged ? volleys[shootingLevel] : "";

    /// <summary>Plays the selection sound. Called when the player starts to drag the legion.</summary>
    public void PlayFormationSelectedSound() => legion.Fight.Listener.PlaySound(legion.Kind.Sound + "_selected", Volume);

    /// <summary>
    /// Returns the loudness level for a number of shooters. More shooters are needed to reach a level than to keep it, so that the sound doesn't
    /// change all the time.
    /// </summary>
    internal static int ChooseLevel(int level, int shooters) => (shooters, level) switch
    {
        ( >= 15, < 2) => 2,
        ( <= 10, > 1) or ( >= 8, < 1) => 1,
        ( <= 5, > 0) or ( >= 3, < 0) => 0,
        ( <= 1, _) => Off,
        _ => level,
    };

    internal void Update()
    {
        var fight = legion.Fight;
        if (!legion.IsAlive || fight.State == GameState.GAME_STATE_RESULT)
        {
            shootingLevel = Off;
            isMoving = false;
        }

        if (!legion.IsAlive || !fight.IsRunning)
            return;
        var walkers = 0;
        var shooters = 0;
        foreach (var fighter in legion.Soldiers)
        {
            if (fighter.IsMoving)
                walkers++;
            else if (fighter.IsAttacking)
                shooters++;
        }

        shootingLevel = ChooseLevel(shootingLevel, shooters);
        isMoving = isMoving ? walkers > UnheardWalkers : walkers >= HeardWalkers;
        if ((roarTimer += Fight.StepSeconds) < RoarFrequency)
            return;
        roarTimer -= RoarFrequency;
        if (fight.LooksRandom.Value <= GameBattleConfig.LEGION_ROAR_SOUND_OPPORTUNITY && legion.Kind.Roar != "")
            fight.Listener.PlaySound(legion.Kind.Roar, Volume);
    }
}
