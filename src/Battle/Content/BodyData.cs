namespace Hufu.Battle;

/// <summary>The room that a fighter takes.</summary>
/// <param name="Height">Where shots hit him.</param>
/// <param name="Muzzle">The height at which his own leave.</param>
public sealed record BodyData(float Radius, float Height, float Muzzle);
