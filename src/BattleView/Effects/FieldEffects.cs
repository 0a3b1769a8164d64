using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Draws all that flashes and flies on a battlefield in two draws: effects that were started and run out, and those that last as long
/// as the fight says so (rings under heroes, buffs, dust, shots).
/// </summary>
public sealed class FieldEffects() : Renderer(Material.Solid)
{
    private const float ShakeSeconds = 0.45f;

    /// <summary>One in so many soldiers of a marching legion raises dust.</summary>
    private const int DustEvery = 4;

    private static readonly string[,] releaseNames = ReleaseNames();

    private readonly List<SfxBase> playing = new(512);
    private BattleStage? stage;
    private BattleResLoader loader;
    private EffectCanvas canvas;
    private EffectTemplate? dust;
    private int started;
    private float now;

    internal int PlayingCount => playing.Count;

    internal void Init(BattleStage owner, Marks marks)
    {
        (stage, loader, canvas) = (owner, new BattleResLoader(marks), new EffectCanvas(marks));
        loader.PerformPreload(owner.Fight!.Preloads);
        var color = Tables.BattleSceneBattleSceneTable.Instance.find(row => row.Name == owner.Scenery.Field)?.DustColor;
        dust = color is [var red, var green, var blue] ? loader.Find("SfxDust")?.Tinted(new Color(red, green, blue)) : null;
    }

    /// <param name="isSpare">It is left out when none is ready.</param>
    internal void Play(string name, Vector3 position, Vector3 forward, bool isSpare)
    {
        if (loader.CreateSceneSfx(name, autoCreate: !isSpare) is not { } effect)
            return;
        (effect.Position, effect.Forward) = (position, forward);
        Start(effect, effect.Template.Sound);
    }

    internal SfxBase? PlayOn(string name, SoldierControllerBase fighter, bool endsWithFighter, string sound = "")
    {
        if (loader.CreateSceneSfx(name, autoCreate: true) is not { } effect)
            return null;
        (effect.Carrier, effect.HasHost) = (stage!.Armies[fighter], endsWithFighter);
        Start(effect, sound.Length > 0 ? sound : effect.Template.Sound);
        return effect;
    }

    /// <summary>A cast shows the skill's own effect, and under it for as long the one that tells its side and rank.</summary>
    internal void CreateSpecialAttackSfx(HeroSkill skill)
    {
        if (PlayOn(skill.EffectName, skill.Owner, endsWithFighter: true, skill.SoundGroup) is not { } own)
            return;
        var name = releaseNames[(int)skill.Owner.Legion.Camp, Math.Clamp(skill.Star, 1, releaseNames.GetLength(1)) - 1];
        if (PlayOn(name, skill.Owner, endsWithFighter: true, "release_skill") is { } release)
            release.LifeTime = own.LifeTime;
    }

    /// <summary>Draws an effect that keeps no state, as it looks now. Only while the camera is being served.</summary>
    internal void DrawLasting(string name, Vector3 position, Vector3 forward, int seed) => loader.Find(name)?.Draw(canvas, position, forward, now + seed % 7, seed);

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
        stage.Places.Draw(this);
        foreach (var legion in fight.Legions.All)
            DrawLegion(legion);
        for (var i = 0; i < fight.Projectiles.Count; i++)
            DrawShot(fight.Projectiles[i], i);
        foreach (var effect in playing)
            effect.Draw(canvas, now);
        DrawLasting(stage.Scenery.Weather, default, Vector3.UnitX, 0);
        canvas.End(camera);
    }

    private static string[,] ReleaseNames()
    {
        var names = new string[2, 6];
        for (var star = 1; star <= names.GetLength(1); star++)
            (names[0, star - 1], names[1, star - 1]) = ($"SfxMyHeroSkillReleaseStar{star}", $"SfxOpponentHeroSkillReleaseStar{star}");
        return names;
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

        if (legion.Hero is not { IsAlive: true, IsVisible: true } hero)
            return;
        var position = stage!.Armies[hero].Node.Position;
        DrawLasting(hero.IndicatorName, position, hero.Forward, hero.Id);
        DrawLasting(legion.ShownBuffEffect, position, hero.Forward, hero.Id);
        DrawLasting(legion.DashEffect, position, hero.Forward, hero.Id);
    }

    private void DrawShot(ProjectileBase shot, int seed) =>
        loader.Find(shot.Name)?.Draw(canvas, Vector3.Lerp(shot.PreviousPosition, shot.Position, stage!.ShownBlend), shot.Direction, shot.Age, 0);
}
