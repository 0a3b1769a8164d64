using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>A war horse that stands, canters, gallops and rears, depending on its movement and its rider.</summary>
public sealed class VSHeroHorse : Puppet
{
    private const string DEFAULT_HORSE = "Horse1";
    private const float Height = 1.35f;
    private const float RearDegrees = 42;
    private const float MostLean = 14;

    /// <summary>From this speed on, the legs swing as far as they can.</summary>
    private const float FullSpeed = 1.5f;

    /// <summary>For each leg: the position of the hip, and the phase of the leg's movement in radians.</summary>
    private static readonly (Vector3 Hip, float Beat)[] legs =
    [
        (new(-0.22f, -0.24f, 0.62f), 0), (new(0.22f, -0.24f, 0.62f), 0.8f), (new(-0.24f, -0.24f, -0.7f), 2.9f), (new(0.24f, -0.24f, -0.7f), 3.6f),
    ];

    private readonly Node root;
    private readonly Node body;
    private readonly Node neck;
    private readonly Node tail;
    private readonly (Node Thigh, Node Shank)[] limbs;
    private readonly Effect dust;
    private Vector3 place;
    private Vector3 heading;
    private float lean;

    public VSHeroHorse(string name, Node root, Color camp)
        : base(name, DEFAULT_HORSE, "Body")
    {
        this.root = root;
        body = Join("Body", root);
        Join("Cloth", body).Get<MeshRenderer>()!.OwnMaterial.Set("_Color", camp);
        neck = Join("Neck", body, new(0, 0.2f, 0.72f));
        tail = Join("Tail", body, new(0, 0.24f, -1.02f));
        limbs = [.. legs.Select(leg => Join("Thigh", body, leg.Hip)).Select(thigh => (thigh, Join("Shank", thigh, new(0, -0.55f, 0))))];
        HeroParent = new Node(nameof(HeroParent), body) { LocalPosition = new(0, 0.6f, -0.06f) };
        dust = Effects.Make("Duel/Hooves", root)!;
    }

    /// <summary>The saddle, which carries the rider.</summary>
    public Node HeroParent { get; }

    /// <summary>How far the horse is in its stride, in radians. Grows by a full circle with every stride.</summary>
    public float Phase { get; private set; }

    /// <summary>How strongly the horse moves: 0 at rest, 1 in full gallop.</summary>
    public float Effort { get; private set; }

    /// <summary>
    /// How far the horse's body is tilted up at the front, in degrees, for example when it rears. The rider leans forward to compensate.
    /// </summary>
    public float Rise { get; private set; }

    /// <summary>Updates the horse's pose. Call this in each frame.</summary>
    /// <param name="moveSpeed">0 for a canter, 1 for a gallop.</param>
    /// <param name="rear">How high the horse rears: 0 for not at all, 1 for the maximum.</param>
    public void Show(float moveSpeed, float rear)
    {
        if (Time.Delta > 0)
            Feel(moveSpeed);

        var breath = MathF.Sin((float)Time.Now * 2.2f);
        Rise = rear * RearDegrees + MathF.Sin(Phase + 0.9f) * 7 * Effort;
        body.LocalRotation = Turned(-Rise, left: lean);
        body.LocalPosition = new Vector3(0, Height + rear * 0.4f + (MathF.Sin(Phase) * 0.11f - 0.02f) * Effort, -rear * 0.2f);
        neck.LocalRotation = Turned(Effort * (20 + MathF.Sin(Phase + 0.4f) * 11) + breath * 2 + rear * 12, -lean);
        tail.LocalRotation = Turned(float.Lerp(-58, -4, Effort) + MathF.Sin(Phase - 1) * 16 * Effort + rear * 40, breath * 12);
        for (var i = 0; i < limbs.Length; i++)
            ShowLeg(i, rear);
        dust.Layers[0].Rate = 18 * Effort;
    }

    /// <summary>
    /// Adapts the horse's gait and lean to its movement since the last frame. A sudden jump to another position counts as standing still.
    /// </summary>
    private void Feel(float moveSpeed)
    {
        const float leap = 4;
        var now = root.Position;
        var ahead = Vector3.Transform(Vector3.UnitZ, root.Rotation);
        var way = Vector3.Distance(now, place);
        var easing = MathF.Min(1, 8 * Time.Delta);
        var (speed, turning) = way > leap ? (0, 0) : (way / Time.Delta, Vector3.Cross(heading, ahead).Y / Time.Delta);
        place = now;
        heading = ahead;
        Effort = float.Lerp(Effort, MathF.Min(1, speed / FullSpeed) * float.Lerp(0.55f, 1, moveSpeed), easing);
        lean = float.Lerp(lean, Math.Clamp(-turning * speed * 2, -MostLean, MostLean), easing);
        Phase += Time.Delta * MathF.Tau * float.Lerp(1.45f, 1.9f, moveSpeed);
    }

    private void ShowLeg(int leg, float rear)
    {
        var isFore = legs[leg].Hip.Z > 0;
        var beat = Phase + legs[leg].Beat;
        var swing = MathF.Sin(beat) * Effort;
        var fold = MathF.Max(0, MathF.Cos(beat - 0.5f)) * Effort;
        var pawing = MathF.Sin((float)Time.Now * 9 + leg * 2);
        var (thigh, shank) = isFore
            ? (float.Lerp(-swing * 50 - Effort * 10, -52 + pawing * 20, rear), float.Lerp(fold * 100, 92 + pawing * 18, rear))
            : (float.Lerp(14 - swing * 42, RearDegrees + 8, rear), float.Lerp(-18 + Effort * 22 - fold * 62, -30, rear));
        limbs[leg].Thigh.LocalRotation = Turned(thigh);
        limbs[leg].Shank.LocalRotation = Turned(shank);
    }
}
