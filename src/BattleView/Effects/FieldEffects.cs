using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Shows the visual effects on a battlefield.</summary>
/// <remarks>There are two kinds. Some effects start at an event, for example when a hero falls, and end after a certain time. Others stay visible as
/// long as their cause lasts, for example the dust behind moving soldiers.</remarks>
public sealed class FieldEffects() : Renderer(Material.Solid)
{
    private const float ShakeSeconds = 0.45f;

    /// <summary>Looping effects start as if they had already run for this many seconds, so that all their particles are visible at once.</summary>
    private const float SecondsUnderWay = 30;

    /// <summary>In a marching legion, one in four soldiers raises dust.</summary>
    private const int DustEvery = 4;

    private readonly List<SfxBase> playing = new(512);
    private readonly Dictionary<string, string> hitNames = [];
    private BattleStage? stage;
    private BattleResLoader loader;
    private EffectCanvas canvas;
    private EffectTemplate? dust;
    private int started;
    private float now;

    /// <summary>Raised in each frame when the effects are drawn. Handlers can draw additional effects with <see cref="DrawLasting"/>.</summary>
    internal event Action? Drawing;

    internal int PlayingCount => playing.Count;

    internal void Init(BattleStage owner, Marks marks)
    {
        stage = owner;
        loader = new BattleResLoader(marks);
        canvas = new EffectCanvas(marks);
        loader.PerformPreload(owner.Fight!.Preloads);
        var color = Tables.BattleSceneBattleSceneTable.Instance.find(row => row.Name == owner.Scenery.Field)?.DustColor;
        dust = color is [var red, var green, var blue] ? loader.Find("SfxDust")?.Tinted(Color.Lerp(new Color(red, green, blue), Color.White, 0.5f)) : null;
    }

    /// <summary>Plays an effect at a position on the ground.</summary>
    /// <param name="isSpare">True for an unimportant effect. It is skipped if all prepared copies are in use.</param>
    internal void Play(string name, Vector3 position, Vector3 forward, bool isSpare)
    {
        if (loader.CreateSceneSfx(name, autoCreate: !isSpare) is not { } effect)
            return;
        effect.Position = position with { Y = 0 };
        effect.Forward = forward;
        Start(effect, effect.Template.Sound);
    }

    internal SfxBase? PlayOn(string name, SoldierControllerBase fighter, bool endsWithFighter, string sound = "")
    {
        if (loader.CreateSceneSfx(name, autoCreate: true) is not { } effect)
            return null;
        effect.Carrier = stage!.Armies[fighter];
        effect.HasHost = endsWithFighter;
        Start(effect, sound.Length > 0 ? sound : effect.Template.Sound);
        return effect;
    }

    /// <summary>
    /// Plays two effects on a hero who casts a skill. The first effect belongs to the skill. The look of the second effect depends on the hero's side
    /// and the skill's number of stars. Both effects end at the same time.
    /// </summary>
    internal void CreateSpecialAttackSfx(HeroSkill skill)
    {
        if (PlayOn(skill.EffectName, skill.Owner, endsWithFighter: true, skill.SoundGroup) is not { } own)
            return;
        if (PlayOn(skill.ReleaseEffectName, skill.Owner, endsWithFighter: true, "release_skill") is { } release)
            release.LifeTime = own.LifeTime;
    }

    /// <summary>Draws an effect for the current frame. To keep it visible, call this in every frame.</summary>
    internal void DrawLasting(string name, Vector3 position, Vector3 forward, int seed)
    {
        if (loader.Find(name) is { } effect)
            effect.Draw(canvas, position, forward, effect.Loops ? now + SecondsUnderWay + seed % 7 : now % effect.LifeTime, seed);
    }

    /// <summary>Draws an effect as it looks at a certain moment.</summary>
    /// <param name="share">The moment, as a fraction of the effect's duration.</param>
    internal void DrawStill(string name, Vector3 position, float share)
    {
        var effect = loader.Find(name) ?? throw new ArgumentException($"There is no battle effect '{name}'.");
        effect.Draw(canvas, position, Vector3.UnitX, effect.Loops ? SecondsUnderWay : effect.LifeTime * share, 1);
    }

    internal void Follow()
    {
        now = stage!.Now;
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
        {
            if (playing[i].Follow(now))
                playing[kept++] = playing[i];
            else
                loader.Factory.RecycleSfx(playing[i]);
        }

        playing.RemoveRange(kept, playing.Count - kept);
    }

    protected override void Draw(Camera camera)
    {
        if (stage?.Fight is not { } fight)
            return;
        canvas.Begin(camera);
        if (stage.Armies.Node.Active)
            DrawFight(fight);
        Drawing?.Invoke();
        DrawLasting(stage.Scenery.Weather, default, Vector3.UnitX, 0);
        canvas.End(camera);
    }

    private void DrawFight(Fight fight)
    {
        stage!.Places.Draw(this);
        foreach (var legion in fight.Legions.All)
            DrawLegion(legion);
        for (var i = 0; i < fight.Projectiles.Count; i++)
            DrawShot(fight.Projectiles[i]);
        foreach (var effect in playing)
            effect.Draw(canvas, now);
    }

    private void Start(SfxBase effect, string sound)
    {
        effect.Play(stage!.Now, ++started, sound);
        playing.Add(effect);
        if (effect.Template is { Shake: > 0 } template)
            stage.Shaker.Shake(template.Shake, ShakeSeconds, template.ShakeAt);
    }

    private void DrawLegion(LegionControllerBase legion)
    {
        for (var i = 1; legion.IsDusty && i < legion.Soldiers.Count; i += DustEvery)
        {
            if (legion.Soldiers[i] is { IsMoving: true } soldier)
                dust?.Draw(canvas, stage!.Armies[soldier].Node.Position, soldier.Forward, now + i * 0.37f, soldier.Id);
        }

        if (legion is not { IsAlive: true, IsHidden: false, Soldiers: [var leader, ..] })
            return;
        var position = stage!.Armies[leader].Node.Position;
        if (leader.IsHero)
            DrawLasting(leader.IndicatorName, position, leader.Forward, leader.Id);
        DrawLasting(legion.ShownBuffEffect, position, leader.Forward, leader.Id);
        DrawLasting(legion.DashEffect, position, leader.Forward, leader.Id);
        for (var i = 0; legion.IsSelected && i < legion.Soldiers.Count; i++)
            DrawLasting("SfxSelected", stage.Armies[legion.Soldiers[i]].Node.Position, leader.Forward, 0);
    }

    /// <summary>
    /// Draws a projectile. During the flight, uses the effect with the projectile's name, for example "ShootArrow". After the hit, uses the effect
    /// with "Hit" at the end of the name, for example "ShootArrowHit".
    /// </summary>
    private void DrawShot(ProjectileBase shot)
    {
        if (!hitNames.TryGetValue(shot.Name, out var hitName))
            hitNames[shot.Name] = hitName = shot.Name + "Hit";
        if (shot.HasHit)
            loader.Find(hitName)?.Draw(canvas, shot.Position, shot.Direction, shot.SecondsSinceHit, shot.Serial);
        else
            loader.Find(shot.Name)?.Draw(canvas, Vector3.Lerp(shot.PreviousPosition, shot.Position, stage!.ShownBlend), shot.Direction, shot.SecondsFlown, shot.Serial);
    }
}
