namespace Hufu.ContentBuilder.Solids;

/// <summary>What a figure is doing. Sweep is a blow from the side. In a rout, soldiers have thrown away their weapons. Only heroes cast.</summary>
public enum Move { Idle, Run, Attack, Dead, Sweep, Cheer, Rout, Cast }
