using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Draws all effects on a battlefield in two calls. Some effects are started and run out; others last as long as a state of the fight, such as rings
/// under heroes, buffs, dust and projectiles.
/// </summary>
public sealed class FieldEffects() : Renderer(Material.Solid)
{
    private const float ShakeSeconds = 0.45f;

    /// <summary>Looping effects are drawn as if they had started this many seconds ago, so that all their motes are visible.</summary>
    private const float SecondsUnderWay = 30;

    /// <summary>Only one in this number of soldiers of a marching legion raises dust.</summary>
    private const int DustEvery = 4;

    private readonly List<SfxBase> playing = new(512);
    private readonly Dictionary<string, string> hitNames = [];
    private BattleStage? stage;
    private BattleResLoader loader;
    private EffectCanvas canvas;
    private EffectTemplate? dust;
    private int started;
    private float now;

    /// <summary>Raised while the effects are drawn for a camera. Handlers can call <see cref="DrawLasting"/>.</summary>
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

    /// <param name="isSpare">Whether the effect can be left out if none is available in the pool.</param>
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

    /// <summary>Plays a skill's own effect. Below it, and for the same time, another effect shows the side and rank of the skill.</summary>
    internal void CreateSpecialAttackSfx(HeroSkill skill)
    {
        if (PlayOn(skill.EffectName, skill.Owner, endsWithFighter: true, skill.SoundGroup) is not { } own)
            return;
        if (PlayOn(skill.ReleaseEffectName, skill.Owner, endsWithFighter: true, "release_skill") is { } release)
            release.LifeTime = own.LifeTime;
    }

    /// <summary>Draws an effect that has no state of its own, as it looks at the current time.</summary>
    internal void DrawLasting(string name, Vector3 position, Vector3 forward, int seed)
    {
        if (loader.Find(name) is { } effect)
            effect.Draw(canvas, position, forward, effect.Loops ? now + SecondsUnderWay + seed % 7 : now % effect.LifeTime, seed);
    }

    /// <summary>Draws an effect as it looks at a fraction of its duration.</summary>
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

    /// <summary>Draws a projectile. After the impact, it is replaced by the effect that has the projectile's name followed by "Hit".</summary>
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
