namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// What a figure is doing. <c>Sweep</c> is a blow from the side. <c>Rout</c> is fleeing without weapons. <c>Cast</c> is using a skill, which only
/// heroes do.
/// </summary>
public enum Move { Idle, Run, Attack, Dead, Sweep, Cheer, Rout, Cast }
