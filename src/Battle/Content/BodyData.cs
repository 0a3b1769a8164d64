namespace Hufu.Battle;

/// <summary>The size of a fighter.</summary>
/// <param name="Height">Height at which projectiles hit the fighter.</param>
/// <param name="Muzzle">Height at which the fighter's own projectiles start.</param>
public sealed record BodyData(float Radius, float Height, float Muzzle);
