namespace Hufu.Battle;

/// <summary>Sizes, clips and shots as the fight and its view both know them.</summary>
/// <param name="PulseSeconds">The time in which a casting hero grows, and in which he shrinks again.</param>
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
