using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Duel;

/// <summary>A hero on a horse in a duel: the movements, the displayed health, and the displayed gauge for the ultimate attack.</summary>
public sealed class VSHero2 : Component
{
    public const int ULTRA_QP = 3;
    public const int MAX_QP = 3;

    private const float StrikeSeconds = 1.8f;
    private const float SpeedChangeSeconds = 0.5f;
    private const float FallSeconds = 0.65f;
    private const int KindsOfBlow = 3;

    /// <summary>A blow makes the hero reel if it costs at least this share of the maximum health.</summary>
    private const float HeavyBlow = 0.12f;

    /// <summary>In the intro, the opponent starts to move after this many seconds. By then the camera has reached them.</summary>
    private const float OpponentsTurn = 1.7f;

    private static readonly Color ownCamp = Color.Parse("2E78B8");
    private static readonly Color enemyCamp = Color.Parse("C83C2C");
    private static readonly Color streak = Color.Parse("FFFFFFC0");
    private static readonly Color ultraStreak = Color.Parse("FFA030F0");
    private static readonly Vector3 chest = new(0, 0.5f, 0);

    private VSHeroHorse mHorse;
    private Rider rider;
    private VSHeroWeapon weapon;
    private RiderPose pose;
    private VSBattleUnitState next = new();
    private bool isOpponent;
    private int mAttackIdx;
    private float moveSpeed = 1;
    private float wantedSpeed = 1;
    private (Vector3 Place, Quaternion Turn, double Time)? fall;

    public Duellist Who { get; private set; }

    public string HeroName { get; private set; } = "";

    public int Strength { get; private set; }

    public int MaxHP { get; private set; }

    public int CurrentHP { get; private set; }

    public int CurrentQP { get; private set; }

    public bool IsDead { get; private set; }

    /// <summary>The hero's action in the current round.</summary>
    public VSInputType Action => (VSInputType)next.OptType;

    public Node Body => rider.Node;

    public void Play(string name)
    {
        switch (name)
        {
            case "attack":
                Strike();
                break;
            case "attackX3":
                weapon.Strike(streak, StrikeSeconds);
                pose.Play(name);
                break;
            case "start" or "dash" or "jog":
                wantedSpeed = name == "jog" ? 0 : 1;
                pose.Stance = name == "jog" ? "ready" : "ride";
                break;
            case "intro":
                pose.Play(name, isOpponent ? OpponentsTurn : 0);
                break;
            default:
                fall = null;
                Body.LocalPosition = Vector3.Zero;
                Body.LocalRotation = Quaternion.Identity;
                pose.Play(name);
                break;
        }
    }

    public void SetNextHpAndQp(VSBattleUnitState state) => next = state;

    /// <summary>
    /// Shows the result of the round: the hero's new health, the new gauge for the ultimate attack, and the reaction to the opponent's blow. Call
    /// this when the blow lands.
    /// </summary>
    public void UpdateHpAndQp()
    {
        var lost = CurrentHP - (int)next.Hp;
        IsDead = CurrentHP >= 1 && next.Hp < 1;
        CurrentHP = (int)next.Hp;
        CurrentQP = (int)next.Nuqi;
        if (IsDead)
            Fall();
        else if (Action == VSInputType.DEFENCE)
            EffectPool.Play("Duel/Parry", rider.WeaponRoot);
        else if (lost >= MaxHP * HeavyBlow && Action != VSInputType.ULTRA)
            pose.Play("struck");
    }

    internal static VSHero2 Load(Node root, Duellist who, VSBattlePlayer side, bool useLongName, bool isOpponent, Staging staging)
    {
        var node = new Node(nameof(VSHero2), root);
        var horse = new VSHeroHorse(who.Horse, node, isOpponent ? enemyCamp : ownCamp);
        var rider = new Rider(who.Body, horse.HeroParent);
        return node.Add(new VSHero2
        {
            Who = who, HeroName = who.Name(side, useLongName), isOpponent = isOpponent,
            Strength = (int)side.Strength, MaxHP = (int)Math.Max(1, side.Hp), CurrentHP = (int)side.Hp, CurrentQP = (int)side.Nuqi,
            mHorse = horse, rider = rider, weapon = new VSHeroWeapon(who.Weapon, rider.WeaponRoot), pose = new RiderPose(staging),
        });
    }

    protected override void OnUpdate()
    {
        var change = Time.Delta / SpeedChangeSeconds;
        moveSpeed += Math.Clamp(wantedSpeed - moveSpeed, -change, change);
        pose.Advance(Time.Delta);
        mHorse.Show(moveSpeed, pose.Rear);
        rider.Show(pose, mHorse, weapon.HasShaft);
        if (fall is { } from)
            Tumble(from.Place, from.Turn, MathF.Min(1, (float)(Time.Now - from.Time) / FallSeconds));
    }

    /// <summary>Plays the hero's action. Attacks alternate between several moves.</summary>
    private void Strike()
    {
        var blow = (mAttackIdx++ + (isOpponent ? 2 : 0)) % KindsOfBlow;
        pose.Play(Action switch { VSInputType.ATTACK => $"attack{blow}", VSInputType.DEFENCE => "defence", VSInputType.ULTRA => "ultra", _ => "idle" });
        if (Action is VSInputType.ATTACK or VSInputType.ULTRA)
            weapon.Strike(Action == VSInputType.ULTRA ? ultraStreak : streak, StrikeSeconds);
        if (Action == VSInputType.ULTRA)
            EffectPool.Play("Duel/Ultra", Body, chest);
    }

    private void Fall()
    {
        Audio.Play(Who.Sex == SexType.MALE ? Const.SoundEffect.VS_DIE : Const.SoundEffect.VS_DIE_2);
        pose.Play("dead");
        fall = (Body.Position, Node.Rotation, Time.Now);
        var field = Node.Parent!.Parent;
        CallLater(FallSeconds, () => EffectPool.Play("Duel/Fall", field, Body.Position));
    }

    /// <summary>Moves a defeated hero, who falls off the horse backwards to the left and lands on their back. The horse runs on.</summary>
    /// <param name="saddle">Position from which the hero falls.</param>
    /// <param name="turn">Rotation of the hero at the start of the fall.</param>
    /// <param name="share">How much of the fall is over, from 0 to 1.</param>
    private void Tumble(Vector3 saddle, Quaternion turn, float share)
    {
        var ground = saddle + Vector3.Transform(new Vector3(-1.1f, 0, -0.9f), turn);
        var height = float.Lerp(saddle.Y, 0.24f, share * share) + 2.4f * share * (1 - share);
        Body.Position = Vector3.Lerp(saddle, ground, share) with { Y = height };
        Body.Rotation = turn * Turns.FromDegrees(new Vector3(-84, 40, 0) * Easing.OutQuad.At(share));
    }
}
