namespace Hufu.Battle;

/// <summary>The sizes, animation clips and projectiles of soldiers and heroes. Both the fight and its view use this data.</summary>
/// <param name="PulseSeconds">Seconds that a hero takes to grow at the start of a skill, and to shrink back at the end.</param>
public sealed record FigureData(
    Dictionary<SoldierType, BodyData> Soldiers,
    BodyData Hero,
    Dictionary<string, ClipData> SoldierClips,
    Dictionary<string, ClipData> HeroClips,
    float PulseSeconds,
    Dictionary<string, ProjectileData> Projectiles)
{
    public BodyData BodyOf(SoldierType kind, bool isHero) => isHero && Hero.Radius > Soldiers[kind].Radius ? Hero : Soldiers[kind];
}
